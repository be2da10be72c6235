import { useId } from "react";
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";
import { ToggleButton, type ToggleButtonProps } from "./ToggleButton.tsx";

export type ToggleRowProps = ToggleButtonProps & {
  label: string;
  description?: string;
  /** Puts the switch at the other end of the row, away from its words. */
  isAtEnd?: boolean;
};

const ROW = { alignItems: "center" } as const;
const SWITCH_AT_END = { ...ROW, flexDirection: "row-reverse", justifyContent: "space-between" } as const;

/** A switch with its words beside it. */
export function ToggleRow({ label, description, isAtEnd, ...toggle }: ToggleRowProps) {
  const labelId = useId();
  return (
    <Stack $direction="horizontal" $size="S_150" style={isAtEnd ? SWITCH_AT_END : ROW}>
      <ToggleButton {...toggle} aria-labelledby={labelId} />
      <div>
        <Text id={labelId} $preset="pLarge">
          {label}
        </Text>
        {description && (
          <Text $preset="pSmall" $colorTheme="subtle">
            {description}
          </Text>
        )}
      </div>
    </Stack>
  );
}
