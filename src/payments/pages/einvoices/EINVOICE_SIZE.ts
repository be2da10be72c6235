/** Both lie on their long side. */
export const EINVOICE_SIZE = { S_A5: "A5", S_A4: "A4" } as const;
export type EINVOICE_SIZE = (typeof EINVOICE_SIZE)[keyof typeof EINVOICE_SIZE];
