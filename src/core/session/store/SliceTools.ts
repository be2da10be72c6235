/** What a slice of the app store works with; it sees no more of the store than its own data. */
export interface SliceTools<Data> {
  get(): Data;
  /** The state inspector shows the change under its label. */
  change(label: string, changes: Partial<Data> | ((state: Data) => Partial<Data>)): void;
}
