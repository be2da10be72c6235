/*
 * Writes an address on a card as one line, its parts joined by commas in the order of PARTS.
 * Without an address the line is empty.
 */
import type { ReactNode } from "react";
import { Text } from "../typography/Text.tsx";
import styles from "./AddressCard.module.css";
import { Card } from "./Card.tsx";

const PARTS = ["address1", "address2", "city", "province", "postalCode", "country"] as const;

export type AddressCardProps = {
  header?: ReactNode;
  address?: Partial<Record<(typeof PARTS)[number], string | null>> | null | undefined;
};

export function AddressCard({ header, address }: AddressCardProps) {
  // Missing, null and blank parts drop out, so that no comma stands alone. `trim` serves only as
  // the test; a part that stays keeps its own spaces.
  const line = PARTS.map((part) => address?.[part]).filter((text) => text?.trim());
  return (
    <div className={styles.address}>
      <Card header={header}>
        <Text>{line.join(", ")}</Text>
      </Card>
    </div>
  );
}
