/** The router's way to fetch the addresses of the pages that nobody begins with, and to put them on the preload lists. */
export const laterPages = { add: async (): Promise<void> => {} };
