// The identity client, configured. It is large, so it is only loaded where it is used:
// const { signIn } = await import("…/identityClient.ts");
import { configureIdentity } from "./configureIdentity.ts";

configureIdentity();

export * from "aws-amplify/auth";
