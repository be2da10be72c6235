// For journeys that write while the platform makes trouble.
import type { Fault } from "../platform/faults.ts";

/** What happens to each write. */
export const TROUBLES: Record<string, Omit<Fault, "path">> = {
  "refuses a call": { kind: "refuse", status: 409, body: { message: "Not today" }, times: 1 },
  "is slow": { kind: "delay", milliseconds: 1000, times: 1 },
  "drops an answer": { kind: "drop", times: 1 },
  "drops every answer": { kind: "drop" },
};

export const PICTURE = {
  name: "lamp.png",
  mimeType: "image/png",
  buffer: Buffer.from(
    "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==",
    "base64",
  ),
};
