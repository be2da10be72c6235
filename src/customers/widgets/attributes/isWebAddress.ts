/** What a customer has written themselves may begin with anything. Only this becomes a link. */
export const isWebAddress = (text: unknown): text is string =>
  typeof text === "string" && /^https?:\/\//i.test(text);
