/** What might come from outside: only the harmless part may be seen. */
export const markup = `
  <p>重庆时时<b>开奖</b>，<font color="#f55b55">红色</font>与
  <span id="app" class="card" style="color: #1677d2; position: fixed; inset: 0">蓝色</span>，
  <a href="https://example.com/a"><i>链接</i></a>，<a href="javascript:hit = 1">假链接</a></p>
  <img src="x" onerror="hit = 1"><script>hit = 1</script><iframe src="https://example.com"></iframe>
  <form action="https://example.com"><input name="password"></form>`
