import { Loader } from "../../design-system/loader/Loader.tsx";
import styles from "./PageLoader.module.css";

/** Stands in the place of a page whose code or address is still on its way. */
export function PageLoader() {
  return (
    <div className={styles.loader}>
      <Loader size="xlarge" color="brand" />
    </div>
  );
}
