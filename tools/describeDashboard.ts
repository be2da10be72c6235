/*
 * Turns the dashboard's address and the demo accounts into one block of text, which it returns
 * rather than prints.
 */
import { DEMO_ACCOUNTS } from "../platform/seed/DEMO_ACCOUNTS.ts";

/** What a person needs to know once the dashboard runs. */
export function describeDashboard(address: string): string {
  // With e-mails of 9 and 14 characters, both take 14, so the descriptions line up.
  const width = Math.max(...DEMO_ACCOUNTS.map(({ email }) => email.length));
  const accounts = DEMO_ACCOUNTS.map(
    ({ email, description }) => `    ${email.padEnd(width)}  ${description}`,
  );
  return `
  Orvella runs at  ${address}

  Demo accounts, all with the password ${DEMO_ACCOUNTS[0].password}
${accounts.join("\n")}

  E-mails that it would send arrive at ${address}/platform/outbox
  Stop it with Ctrl+C; it remembers your work. "npm start -- --fresh" begins anew.
`;
}
