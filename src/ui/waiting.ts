import type { InjectionKey, Ref } from 'vue'

export const shapes = ['match', 'live', 'row', 'plain', 'post', 'article', 'lines'] as const
export type Shape = (typeof shapes)[number]
/** What a page is waiting for the first time, for its body to stand there in the shape that it will have. */
export const waitingKey: InjectionKey<Readonly<Ref<Shape | undefined>>> = Symbol('waiting')
