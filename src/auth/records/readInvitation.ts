const FIELDS = ["email", "phone", "firstName", "lastName", "businessName", "businessId", "userId"] as const;

/** What an invitation's link tells. Anybody can write one, so it only fills a form and makes a claim. */
export type InvitationData = Record<(typeof FIELDS)[number], string>;

/** Nothing when the link is not whole, or names nobody to invite. */
export function readInvitation(data: string): InvitationData | undefined {
  const told = decode(data);
  const texts = FIELDS.map((name) => [name, typeof told[name] === "string" ? told[name].trim() : ""]);
  const invitation = Object.fromEntries(texts) as InvitationData;
  return invitation.email && invitation.businessId && invitation.userId ? invitation : undefined;
}

function decode(data: string): Partial<Record<string, unknown>> {
  try {
    // An address turns "+" into a blank.
    const bytes = atob(data.replaceAll(" ", "+"));
    return Object(JSON.parse(readUtf8(bytes) ?? bytes));
  } catch {
    return {};
  }
}

/** Nothing where each byte is a character by itself, as some links have it. */
function readUtf8(bytes: string): string | undefined {
  try {
    const decoder = new TextDecoder("utf-8", { fatal: true });
    return decoder.decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)));
  } catch {
    return undefined;
  }
}
