/*
 * Gives the details page's sections a common look: a card with a heading and evenly spaced
 * content. Besides title and children, the props go straight to SectionHeader, so a new header
 * option only needs adding to the Pick.
 */
import type { ReactNode } from "react";
import { Card } from "../../../design-system/cards/Card.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import type { SectionHeaderProps } from "../../../design-system/typography/SectionHeader.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";

export interface SectionCardProps extends Pick<SectionHeaderProps, "iconName" | "description" | "hotspot"> {
  title: string;
  children: ReactNode;
}

export function SectionCard({ title, children, ...header }: SectionCardProps) {
  return (
    <Card
      header={
        <SectionHeader $preset="h4" {...header}>
          {title}
        </SectionHeader>
      }
    >
      <Stack $size="S_200">{children}</Stack>
    </Card>
  );
}
