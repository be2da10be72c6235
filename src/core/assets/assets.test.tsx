/*
 * Checks how files are stored and how the cookie for private files is asked for, with a session
 * placed in localStorage before each test. The upload tests go through the full chain of asking
 * for a place, sending the file and confirming, and then break one link of it at a time. The
 * cookie test reads the state of the query to see whether a call was made.
 */
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { openSession } from "../../testing/authTestTools.ts";
import { pretendPhoneShell } from "../../testing/pretendPhoneShell.ts";
import { logger } from "../logging/logger.ts";
import { callAddAsset, uploadAssetForUrl } from "./callAddAsset.ts";
import { getFileExtension } from "./getFileExtension.ts";
import { useAssetSessionCookie } from "./useAssetSessionCookie.ts";

const businessId = "seri-melati";
const file = new File(["a picture"], "front.door.JPG", { type: "image/jpeg" });
const asset = { businessId, purpose: "BranchImage", file } as const;

beforeEach(async () => {
  Object.assign(localStorage, await openSession({ email: "aisyah@orvella.example" }));
});

afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

// The cases follow the order of the lookup: the text after the last dot as it is written, then the
// type, then "jpg". "notes." has nothing after its dot and a type that the table lacks, so it ends
// at the last step.
test.each([
  ["photo.JPG", "image/jpeg", "JPG"],
  ["a.tar.gz", "", "gz"],
  ["statement", "application/pdf", "pdf"],
  ["notes.", "text/plain", "jpg"],
])("the file %j of type %j gets the extension %s", (name, type, extension) => {
  expect(getFileExtension({ name, type })).toBe(extension);
});

test("a stored file is served at its public address", async () => {
  const address = await uploadAssetForUrl(asset);
  expect(address).toMatch(/\.JPG$/);
  const stored = await fetch(address ?? "");
  expect(stored.headers.get("Content-Type")).toBe("image/jpeg");
  expect(await stored.text()).toBe("a picture");
});

/** Lets the one call fail whose address holds this text. */
function refuse(part: string) {
  // Kept before the spy takes its place, because calls that are not refused still have to go out.
  const { fetch } = window;
  vi.spyOn(window, "fetch").mockImplementation((input, init) => {
    const address = input instanceof Request ? input.url : String(input);
    return address.includes(part) ? Promise.resolve(new Response(null, { status: 403 })) : fetch(input, init);
  });
}

// A refusal before the file is stored gives null. When only the confirmation fails the file is
// already there, so the caller still gets its address.
test.each([
  ["/assets", "Error in callAddAsset", null],
  ["?ticket=", "Error in callAddAsset", null],
  ["/confirm", "Error confirming asset upload", { publicUrl: expect.any(String), visibility: "public" }],
])("when %s is refused, the failure is reported", async (part, report, result) => {
  const error = vi.spyOn(logger, "error");
  refuse(part);
  const answer = await callAddAsset(asset);
  if (result === null) expect(answer).toBeNull();
  else expect(answer).toMatchObject(result);
  // Exactly once also shows that a failed step ends the chain: "/assets" is part of the confirming
  // address too, yet that call is not reached.
  expect(error).toHaveBeenCalledExactlyOnceWith(report, expect.any(Error));
});

test("the cookie for private files is asked for in browsers alone, once a business is known", async () => {
  // One cache for all three reads, so an answer fetched too early would still be there for the
  // next one.
  const client = new QueryClient();
  const read = async (id?: string) => {
    const wrapper = ({ children }: { children: ReactNode }) => (
      <QueryClientProvider client={client}>{children}</QueryClientProvider>
    );
    return (await renderHook(() => useAssetSessionCookie(id), { wrapper })).result;
  };
  // A query that is switched on would be fetching right after it is mounted; "idle" means that no
  // call was started.
  expect((await read()).current.fetchStatus).toBe("idle");
  const shell = pretendPhoneShell();
  expect((await read(businessId)).current.fetchStatus).toBe("idle");
  // The hook looks for the shell while it renders, so the shell has to be gone before the next
  // read.
  shell.leave();
  const cookie = await read(businessId);
  await expect.poll(() => cookie.current.data).toMatchObject({ enabled: false });
});
