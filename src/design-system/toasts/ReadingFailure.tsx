import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { FailureBanner } from "./FailureBanner.tsx";

interface ReadingFailureProps {
  /** Nothing is drawn without one. */
  failure: Error | null;
  onRetry: () => unknown;
}

/** What is shown may be old or cut then. */
export function ReadingFailure({ failure, onRetry }: ReadingFailureProps) {
  const { t } = useTranslation();
  return (
    <FailureBanner
      failure={failure}
      actions={
        <Button $size="small" onPress={() => void onRetry()}>
          {t("TryAgain")}
        </Button>
      }
    />
  );
}
