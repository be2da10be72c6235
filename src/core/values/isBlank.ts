/** Also characters that take room and show nothing, and those that show nothing at all. */
const UNSEEN = /[\s\p{Default_Ignorable_Code_Point}\p{Cc}\u2800]/gu;

/** Whether a text has nothing to read in it. */
export const isBlank = (text: string): boolean => text.replace(UNSEEN, "") === "";
