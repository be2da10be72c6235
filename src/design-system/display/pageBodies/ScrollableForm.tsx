import type { SubmitEventHandler } from "react";
import { drawPageBody, type PageBodyProps } from "./drawPageBody.tsx";
import styles from "./pageBody.module.css";

export type ScrollableFormProps = PageBodyProps & { onSubmit?: SubmitEventHandler<HTMLFormElement> };

export function ScrollableForm(props: ScrollableFormProps) {
  return <form {...drawPageBody(props, styles.form)} onSubmit={props.onSubmit} />;
}
