/** A grant stopped halfway. The form that asked for it goes on with the rest. */
export class GrantFailure<Granted, Line> extends Error {
  override readonly name = "GrantFailure";
  readonly granted: readonly Granted[];
  /** Lines of the form, with what they still lack. */
  readonly rest: readonly Line[];

  constructor(granted: readonly Granted[], rest: readonly Line[], { cause }: { cause: unknown }) {
    super(cause instanceof Error ? cause.message : String(cause), { cause });
    this.granted = granted;
    this.rest = rest;
  }
}
