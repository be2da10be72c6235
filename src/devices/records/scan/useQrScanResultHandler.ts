/*
 * Binds the scan actions to the app store and the router's navigation.
 */
import { useNavigate } from "react-router";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { createScanActions } from "./scanActions.ts";

export const useQrScanResultHandler = () => createScanActions(useAppContext().appStore, useNavigate());
