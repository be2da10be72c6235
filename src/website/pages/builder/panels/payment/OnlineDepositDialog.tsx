/*
 * Puts the deposit fields into a form dialog. They edit what the builder's form holds under
 * websiteClientSettings, and the props of the host pass straight through.
 */
import { DepositFields } from "../../../../widgets/fields/DepositFields.tsx";
import { FormPartDialog } from "../FormPartDialog.tsx";
import type { BuilderDialogProps } from "../MiniprogramModalHost.tsx";

export const OnlineDepositDialog = (dialog: BuilderDialogProps) => (
  <FormPartDialog {...dialog} i18nTitle="OnlineDepositSettings">
    <DepositFields path="websiteClientSettings" />
  </FormPartDialog>
);
