/** What an option of a command stands for. Ends the program when it is none of the choices. */
export function chooseOption<const T>(choices: readonly T[], wanted: unknown): T {
  const found = choices.find((choice) => String(choice) === String(wanted));
  if (found !== undefined) return found;
  console.error(`"${wanted}" is none of ${choices.join(", ")}.`);
  process.exit(1);
}
