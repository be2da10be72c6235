/** What a person needs to know once the dashboard runs. */
export function describeDashboard(address: string): string {
  return `
  Orvella runs at  ${address}

  E-mails that it would send arrive at ${address}/platform/outbox
  Stop it with Ctrl+C; it remembers your work. "npm start -- --fresh" begins anew.
`;
}
