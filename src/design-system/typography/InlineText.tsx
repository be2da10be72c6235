/*
 * Draws a span whose look props become class and style through textAttributes.
 */
import type { ComponentProps } from "react";
import { type TextLooks, textAttributes } from "./textAttributes.ts";

export type InlineTextProps = ComponentProps<"span"> & TextLooks;

export function InlineText(props: InlineTextProps) {
  return <span {...textAttributes(props)} />;
}
