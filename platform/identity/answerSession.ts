import type { IdentityProvider, NewAccount } from "./createIdentityProvider.ts";

interface SessionOrder extends Partial<NewAccount> {
  email: string;
  /** Seconds until the tokens expire; a negative number makes them old at once. */
  lifetime?: number;
}

/** Signs a demo account in without typing; with a password, an account that is not there is made first. */
export async function answerSession(request: Request, identity: IdentityProvider): Promise<Response> {
  const { email, lifetime, password, ...rest } = Object(await request.json()) as SessionOrder;
  if (password !== undefined) identity.ensureAccount({ attributes: {}, ...rest, email, password });
  const session = identity.openSession(email, lifetime);
  if (session !== undefined) return Response.json(session);
  return Response.json({ message: `No account has the address ${email}` }, { status: 404 });
}
