/*
 * Takes a request to delete an account and puts the confirming e-mail into the outbox; the answer
 * is 204, or 400 without an address to write to.
 */
import type { AccountDeleteRequest } from "../contracts/accountDeleteRequest.ts";
import type { Outbox } from "./outbox.ts";

/** Deletes nothing: a person decides. Whoever asked gets the e-mail that the page speaks of. */
export async function answerDeleteRequest(request: Request, outbox: Outbox): Promise<Response> {
  // `Object` turns a body of `null` into an empty object, so it ends in the 400 instead of a
  // throw.
  const { email, reason } = Object(await request.json()) as Partial<AccountDeleteRequest>;
  if (!email) return Response.json({ message: "Whose account?" }, { status: 400 });
  confirmDeleteRequest(outbox, email, reason);
  return new Response(null, { status: 204 });
}

export function confirmDeleteRequest(outbox: Outbox, email: string, reason: string | undefined): void {
  outbox.send({
    to: email,
    subject: "Your request to delete your account",
    text: `We have received your request and will process it within 30 days. Your reason: ${reason || "-"}`,
  });
}
