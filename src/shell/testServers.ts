import { vi } from 'vitest'

/** What a test's servers were asked for: the operation and its parameters. */
export interface Asked {
  name: string
  params: Record<string, string>
}

/** Answers every request, as `answers` says of its operation or else with success, and keeps it. */
export function answerAll(answers: Readonly<Record<string, unknown>> = {}): Asked[] {
  const asked: Asked[] = []
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) => {
    const { pathname, searchParams } = new URL(address)
    const form = new URLSearchParams(typeof init?.body === 'string' ? init.body : '')
    const { method, ...params } = Object.fromEntries([...searchParams, ...form])
    const name = method ?? pathname
    asked.push({ name, params })
    return Response.json(answers[name] ?? { code: 0, status: 1, info: [] })
  })
  return asked
}
