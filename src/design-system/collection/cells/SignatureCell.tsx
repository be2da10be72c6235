/*
 * Shows a signature as a picture, or a dash when there is none.
 */
import type { CellContext } from "../table/ColumnDefinition.ts";
import styles from "./SignatureCell.module.css";

export interface SignatureCellProps extends Pick<CellContext, "value"> {
  /** Shown in place of the value. */
  signatureDataUrl?: string;
}

export function SignatureCell({ value, signatureDataUrl }: SignatureCellProps) {
  // An empty signatureDataUrl falls back to the value too, which ?? would not do.
  const picture = signatureDataUrl || (typeof value === "string" ? value : "");
  return picture ? <img src={picture} alt="Signature" className={styles.signature} /> : "-";
}
