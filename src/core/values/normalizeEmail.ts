/** One person, one address: accounts are kept and looked up in this form. */
export const normalizeEmail = (email: string | null | undefined): string =>
  (email ?? "").replace(/\s/g, "").toLowerCase();
