import styles from "./sheet.module.css";

/** The bar by which a sheet is held. */
export function DrawerHandle() {
  return <div className={styles.handle} />;
}
