/*
 * Frames one action in a card: a header, a subtle line of text, then the control passed as
 * children. The stack aligns to flex-start so that a button keeps its own width instead of
 * stretching across the card.
 */
import type { ReactNode } from "react";
import { Card } from "../../../design-system/cards/Card.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";

export interface ActionCardProps {
  header: string;
  /** What the button under it does. */
  description: string;
  children: ReactNode;
}

export const ActionCard = ({ header, description, children }: ActionCardProps) => (
  <Card header={header}>
    <Stack $size="S_200" style={{ alignItems: "flex-start" }}>
      <Text $colorTheme="subtle">{description}</Text>
      {children}
    </Stack>
  </Card>
);
