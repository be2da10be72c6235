// What the slices of a page's store change its state with.

/** Changes a working copy of the state; the state inspector shows the change under its label. */
export type ChangeState<State> = (recipe: (state: State) => void, replace: false, label: string) => void;

export interface StoreTools<State> {
  set: ChangeState<State>;
  get(): State;
}
