/*
 * Sends the login fields of the surrounding form to the connection test and prints the outcome
 * under the button. It needs a FormProvider above it, since useWatch is called without a control.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { TangentFormValues } from "../../records/tangentForm.ts";
import { useTestTangentConnection } from "../../records/useTangentConfigs.ts";
import { ActionCard } from "./ActionCard.tsx";

export interface TangentConnectionTestProps {
  branchId: string;
  /**
   * Allows a test with the password field left empty, because the branch already has one.
   */
  hasStoredPassword: boolean;
}

/** Tries the login as it stands in the form, saved or not. */
export function TangentConnectionTest({ branchId, hasStoredPassword }: TangentConnectionTestProps) {
  const { t } = useTranslation();
  // The values arrive in the order of the names, so the two lists must be changed together.
  // Watching redraws the button as the user types, which keeps its disabled state current.
  const [apiBaseUrl, username, password] = useWatch<
    TangentFormValues,
    ["apiBaseUrl", "username", "password"]
  >({
    name: ["apiBaseUrl", "username", "password"],
  });
  const { mutate, isPending, data, error } = useTestTangentConnection();
  // A failed request is turned into the shape of a negative answer, so one block draws both. An
  // empty password is left out of the request altogether: with a stored password the call then
  // carries just branchId, apiBaseUrl and username.
  const result = error ? { ok: false, errorMessage: describeFailure(error) } : data;
  return (
    <ActionCard header={t("ConnectionTest")} description={t("TangentConnectionTestDesc")}>
      <Button
        $size="small"
        $color="neutral"
        isDisabled={isPending || !apiBaseUrl || !username || !(password || hasStoredPassword)}
        onPress={() => mutate({ branchId, apiBaseUrl, username, ...(password && { password }) })}
      >
        {t(isPending ? "Testing" : "TestConnection")}
      </Button>
      {result && (
        <Text role="status" $colorTheme={result.ok ? "success" : "danger"}>
          {result.ok
            ? t("TangentTestConnectionOk", { seconds: data?.expiresInSeconds ?? "?" })
            : `${t("Failed")}: ${result.errorMessage || "—"}`}
        </Text>
      )}
    </ActionCard>
  );
}
