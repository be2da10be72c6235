import { useId } from "react";
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";
import { ToggleButton, type ToggleButtonProps } from "./ToggleButton.tsx";

export type ToggleRowProps = ToggleButtonProps & { label: string; description?: string };

/** A switch with its words beside it. */
export function ToggleRow({ label, description, ...toggle }: ToggleRowProps) {
  const labelId = useId();
  return (
    <Stack $direction="horizontal" $size="S_150" style={{ alignItems: "center" }}>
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
