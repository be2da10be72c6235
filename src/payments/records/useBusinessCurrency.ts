import { useAppContext } from "../../core/session/AppContext.ts";

/** The code as the business's record has it; empty until that is known. */
export const useBusinessCurrency = (): string => useAppContext().business?.currency ?? "";
