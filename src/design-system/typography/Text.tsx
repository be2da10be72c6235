/*
 * Draws a div, the block counterpart of InlineText, with looks from textAttributes.
 */
import type { ComponentProps } from "react";
import { type TextLooks, textAttributes } from "./textAttributes.ts";

export type TextProps = ComponentProps<"div"> & TextLooks;

export function Text(props: TextProps) {
  return <div {...textAttributes(props)} />;
}
