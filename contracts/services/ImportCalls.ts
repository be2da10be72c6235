/** A file of records from another system, or from the template of this one. */
interface ImportedFile {
  s3Key: string;
  fileName: string;
  dataType: string;
  /** Where a system writes files of several forms. */
  formatVariant?: string;
}

export interface ImportSlotRequest {
  fileName: string;
  dataType: string;
  /** The system that the file comes from. */
  competitor: string;
}

export interface ImportSlot {
  /** Takes the file in one PUT, without a bearer header. */
  presignedUrl?: string;
  /** Names the stored file in the calls that follow. */
  s3Key?: string;
}

export interface ImportValidationRequest extends Omit<ImportedFile, "fileName"> {
  competitor: string;
}

export interface MigrationValidationResult {
  totalRows: number;
  /** Rows that will be imported. */
  validRecords: number;
  /** Rows that will be left out. */
  skippedRows: { rowIndex: number; reason: string }[];
  warnings: string[];
  /** What is wrong with the file as a whole. */
  errors: string[];
  sampleRecords: object[];
}

export interface ImportRequest {
  competitor: string;
  /** Where appointments go. */
  branchId?: string;
  files: ImportedFile[];
}

export interface MigrationStep {
  dataType: string;
  /** "processing" while it runs, "failed" with an `error`. */
  status: string;
  error?: string;
  recordsTotal?: number;
  recordsSuccessful?: number;
  recordsFailed?: number;
  recordsSkipped?: number;
}

export interface MigrationJobStatus {
  /** "completed", "partial" and "failed" end the job. */
  status: string;
  steps?: MigrationStep[];
  summary?: { totalSuccessful?: number };
}

/** Calls of the account service that bring records over from elsewhere. */
export interface ImportCalls {
  "/b/{businessId}/migration/upload-url": { post: { body: ImportSlotRequest; answer: ImportSlot } };
  "/b/{businessId}/migration/validate": {
    post: { body: ImportValidationRequest; answer: Partial<MigrationValidationResult> };
  };
  /** Nothing obliges a service to take another start of the same file for the same import. */
  "/b/{businessId}/migration/start": {
    post: { body: ImportRequest; answer: { jobId?: string; status?: string } };
  };
  "/b/{businessId}/migration/{jobId}/status": { get: { answer: MigrationJobStatus } };
}
