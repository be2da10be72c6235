/*
 * Shows a picture, a short text and two ways out of an address that leads to no page. One button
 * goes back in the history, the other opens the dashboard.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./NotFoundPage.module.css";

export function NotFoundPage() {
  const { t } = useTranslation();
  // A step of -1 has no effect in a browser tab whose history begins here, so the dashboard button
  // is the way out that needs no earlier page.
  const navigate = useNavigate();
  return (
    <main className={styles.page}>
      <Stack $size="S_400" $align>
        <img src="/illustrations/not-found.svg" alt="" width={200} height={150} />
        <Text>{t("FallbackPageDesc")}</Text>
        <Stack $direction="horizontal" $size="S_100">
          <Button $color="brand" onPress={() => void navigate(-1)}>
            {t("Back")}
          </Button>
          <SolidButton $color="brand" onPress={() => void navigate(ROUTES.DASHBOARD)}>
            {t("BackToHome")}
          </SolidButton>
        </Stack>
      </Stack>
    </main>
  );
}
