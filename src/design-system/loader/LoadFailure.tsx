/*
 * Shows a message with a link button below it that calls `retry` when pressed.
 */
import { useTranslation } from "react-i18next";
import { LinkButton } from "../buttons/LinkButton.tsx";
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";

/**
 * The caller supplies the message already translated; just the button's text is looked up here.
 */
export type LoadFailureProps = { children: string; retry: () => void };

/** Stands in for a control whose code did not arrive. */
export function LoadFailure({ children, retry }: LoadFailureProps) {
  const { t } = useTranslation();
  return (
    <Stack $size="S_50" style={{ flex: 1 }}>
      <Text $colorTheme="subtle">{children}</Text>
      <LinkButton $size="small" $removePaddings onPress={retry}>
        {t("TryAgain")}
      </LinkButton>
    </Stack>
  );
}
