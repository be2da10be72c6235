// Signed tokens (JWT, RS256). The key is made once and kept with the records, so that a restart signs nobody out.
import { createPrivateKey, createPublicKey, generateKeyPairSync, sign, verify } from "node:crypto";
import type { RecordStore } from "../RecordStore.ts";

interface TokenSigner {
  sign(claims: object): string;
  /** The claims of a token that this platform has signed, else undefined. */
  read(token: string): unknown;
}

export function createTokenSigner(store: RecordStore): TokenSigner {
  const keys = store.shelf<string>("identity-keys");
  const privateKey = createPrivateKey(keys.get("", "signing") ?? keys.put("", "signing", makeKey()));
  const publicKey = createPublicKey(privateKey);
  const header = encode({ alg: "RS256", typ: "JWT" });
  return {
    sign(claims) {
      const content = `${header}.${encode(claims)}`;
      return `${content}.${sign("sha256", Buffer.from(content), privateKey).toString("base64url")}`;
    },
    read(token) {
      const [head, body = "", signature = "", ...rest] = token.split(".");
      if (rest.length > 0) return undefined;
      const isOurs = verify(
        "sha256",
        Buffer.from(`${head}.${body}`),
        publicKey,
        Buffer.from(signature, "base64url"),
      );
      return isOurs ? JSON.parse(Buffer.from(body, "base64url").toString()) : undefined;
    },
  };
}

function makeKey(): string {
  const { privateKey } = generateKeyPairSync("rsa", { modulusLength: 2048 });
  return privateKey.export({ type: "pkcs8", format: "pem" }).toString();
}

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString("base64url");
