/**
 * What a control has told its owner. The owner passes it back as the new value, which may take a while: an answer to
 * an old report must not undo what has happened in the control since.
 */
export function createReports<Value>(...first: Value[]) {
  let unanswered = first;
  return {
    add: (value: Value) => void unanswered.push(value),
    latest: () => unanswered.at(-1),
    /** False for a value that the owner has decided on by itself. */
    takeAnswer(value: Value): boolean {
      const position = unanswered.indexOf(value);
      unanswered = position === -1 ? [] : unanswered.slice(position + 1);
      return position !== -1;
    },
  };
}
