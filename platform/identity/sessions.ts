// Sign-ins and their tokens: an identity token for the services, an access token for the account's own
// calls, and a refresh token for new ones of both. All three end with the sign-in that they belong to.
import { createHash, randomBytes, randomUUID } from "node:crypto";
import { LOCAL_USER_POOL } from "../../contracts/localUserPool.ts";
import type { RecordStore } from "../RecordStore.ts";
import type { Account, Accounts } from "./accounts.ts";
import { IdentityFailure } from "./IdentityFailure.ts";
import { createTokenSigner } from "./tokenSigner.ts";

/**
 * Opens sign-ins, and issues, checks and ends their tokens. Opening one stores a session under the
 * account's username; its refresh token joins that username, the session's id and a random key,
 * and both signed tokens carry the id as origin_jti. Refreshing and identifying look the session
 * up again, so removing its record ends all of its tokens at once, even those whose signature and
 * time are still good.
 */
export interface Tokens {
  AccessToken: string;
  IdToken: string;
  RefreshToken?: string;
  ExpiresIn: number;
  TokenType: "Bearer";
}

type TokenUse = "id" | "access";

export interface Sessions {
  open(account: Account, lifetime?: number): Tokens;
  refresh(refreshToken: string): Tokens;
  /** The account behind a token; undefined when it is forged, expired or from an ended sign-in. */
  identify(token: string, use: TokenUse): Account | undefined;
  end(refreshToken: string): void;
  endAll(account: Account): void;
}

interface Session {
  id: string;
  startedAt: number;
  /**
   * The key itself stands only in the refresh token that open hands out. What is stored can check
   * such a token but not make one.
   */
  refreshKeyHash: string;
}

interface Claims {
  sub: string;
  origin_jti: string;
  token_use: TokenUse;
  exp: number;
}

/**
 * In seconds, as JWT times are, so now has to count in seconds too.
 */
const TOKEN_LIFETIME = 60 * 60;
const SESSION_LIFETIME = 30 * 24 * 60 * 60;
const ISSUER = `https://identity.orvella.example/${LOCAL_USER_POOL.id}`;

export function createSessions(store: RecordStore, accounts: Accounts, now: () => number): Sessions {
  // Kept by account, so that all sign-ins of one person can end at once.
  const sessions = store.shelf<Session>("identity-sessions");
  const signer = createTokenSigner(store);

  return {
    open(account, lifetime) {
      const key = randomBytes(32).toString("base64url");
      const session = { id: randomUUID(), startedAt: now(), refreshKeyHash: hash(key) };
      sessions.put(account.username, session.id, session);
      const refreshToken = [account.username, session.id, key].join(".");
      return { ...issueTokens(account, session, lifetime), RefreshToken: refreshToken };
    },
    refresh(refreshToken) {
      const found = findByRefreshToken(refreshToken);
      if (found === undefined) throw refuse("Refresh Token has been revoked");
      // Refreshing does not move startedAt, so a sign-in begun at 0 is refused from 2,592,000 on,
      // however often it was refreshed.
      if (found.session.startedAt + SESSION_LIFETIME <= now()) throw refuse("Refresh Token has expired");
      // Brings no new RefreshToken, so the client has to keep the one it has. A lifetime once
      // given to open is not remembered: these tokens get the usual hour.
      return issueTokens(found.account, found.session);
    },
    identify(token, use) {
      const claims = signer.read(token) as Claims | undefined;
      // Claims that could not be read fail the first comparison, so exp is not touched then. That
      // comparison also keeps an identity token from passing as an access token.
      if (claims?.token_use !== use || claims.exp <= now()) return undefined;
      return sessions.get(claims.sub, claims.origin_jti) && accounts.get(claims.sub);
    },
    end(refreshToken) {
      const found = findByRefreshToken(refreshToken);
      // An unknown token is passed over silently, so signing out twice is no error.
      if (found !== undefined) sessions.remove(found.account.username, found.session.id);
    },
    endAll: ({ username }) => sessions.clear(username),
  };

  function findByRefreshToken(refreshToken: string) {
    // Neither a UUID nor base64url contains a dot; a username with one would shift the parts.
    const [username = "", id = "", key = ""] = refreshToken.split(".");
    const session = sessions.get(username, id);
    const account = accounts.get(username);
    // A missing session yields undefined, which equals no hash, so it is refused just as a wrong
    // key is.
    if (account === undefined || session?.refreshKeyHash !== hash(key)) return undefined;
    return { account, session };
  }

  function issueTokens(account: Account, session: Session, lifetime = TOKEN_LIFETIME): Tokens {
    const { username, attributes } = account;
    const issuedAt = now();
    const shared = {
      sub: username,
      iss: ISSUER,
      origin_jti: session.id,
      auth_time: session.startedAt,
      iat: issuedAt,
      exp: issuedAt + lifetime,
    };
    const access = { token_use: "access", client_id: LOCAL_USER_POOL.clientId, username };
    const identity = { token_use: "id", aud: LOCAL_USER_POOL.clientId, "cognito:username": username };
    // In the identity token the attributes are spread first, so that one named sub or exp cannot
    // replace the claim of that name.
    return {
      AccessToken: signer.sign({ ...shared, ...access, jti: randomUUID() }),
      IdToken: signer.sign({ ...attributes, ...shared, ...identity, jti: randomUUID() }),
      ExpiresIn: lifetime,
      TokenType: "Bearer",
    };
  }
}

const hash = (key: string) => createHash("sha256").update(key).digest("hex");

const refuse = (message: string) => new IdentityFailure("NotAuthorizedException", message);
