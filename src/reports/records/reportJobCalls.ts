/*
 * Submits a report as a job to the reports service and asks how that job stands, each time with
 * auth headers fetched first and with takeBody turning the answer into its body.
 */
import type { REPORT_TYPE, ReportJob, ReportJobRequest, ReportJobState } from "../../../contracts/reports.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { reportsApi } from "../../core/services/serviceClients.ts";
import { takeBody } from "../../core/services/takeAnswer.ts";

interface Report {
  businessId: string;
  reportType: REPORT_TYPE;
}

/**
 * businessId and reportType go into the path; what is left of the argument becomes the body.
 */
export const callSubmitReportJob = async ({
  businessId,
  reportType,
  ...body
}: Report & ReportJobRequest): Promise<ReportJob> =>
  takeBody(
    reportsApi.POST("/business/{businessId}/reports/{reportType}/jobs", {
      params: { path: { businessId, reportType } },
      body,
      headers: await getAuthHeaders(),
    }),
  );

export const callGetReportJobStatus = async (path: Report & { jobId: string }): Promise<ReportJobState> =>
  takeBody(
    reportsApi.GET("/business/{businessId}/reports/{reportType}/jobs/{jobId}", {
      params: { path },
      headers: await getAuthHeaders(),
    }),
  );

/**
 * A state that is not known yet is undefined and counts as still running.
 */
export const hasJobEnded = (job: ReportJobState | undefined): boolean =>
  job?.status === "completed" || job?.status === "failed";
