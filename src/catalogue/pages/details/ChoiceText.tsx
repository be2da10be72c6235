/*
 * Stacks a short heading over a subtler explanation, for use as the content of a choice; it keeps
 * no state and handles no input.
 */
import type { ReactNode } from "react";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";

export interface ChoiceTextProps {
  title: string;
  children: ReactNode;
}

/** What a choice is called, over what it means. */
export function ChoiceText({ title, children }: ChoiceTextProps) {
  return (
    <Stack $size="S_25">
      <Text $preset="h5">{title}</Text>
      <Text $colorTheme="subtle">{children}</Text>
    </Stack>
  );
}
