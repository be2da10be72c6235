import styles from "./pageBody.module.css";

/** Keeps the end of a page above the bottom bar of a phone. */
export const Spacer = () => <div aria-hidden className={styles.spacer} />;
