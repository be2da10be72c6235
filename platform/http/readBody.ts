import { Refusal } from "../Refusal.ts";

/** No record is as deep. The store could not search among any others once it held one of a thousand. */
const DEEPEST = 100;

export function readBody(text: string): object {
  const body: unknown = text === "" ? {} : JSON.parse(text);
  if (typeof body !== "object" || body === null || Array.isArray(body)) {
    throw new Refusal(400, "The body has to be an object");
  }
  if (isDeeper(body, DEEPEST)) throw new Refusal(400, "The body is nested too deeply");
  return body;
}

const isDeeper = (value: unknown, levels: number): boolean =>
  typeof value === "object" &&
  value !== null &&
  (levels === 0 || Object.values(value).some((inner) => isDeeper(inner, levels - 1)));
