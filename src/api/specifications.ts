import { DATE_ISO, type RecordOf, record, STRING } from '../qel/core/QELEnt'

/** A heading of the sheet on which two vehicles are compared. */
export const SpecGroupEnt = record('SpecGroup', {
  specGroupId: STRING,
  name: STRING,
  createdDate: DATE_ISO,
  modifiedDate: DATE_ISO,
  status: STRING,
  createdBy: STRING,
  modifiedBy: STRING,
})
export interface SpecGroup extends RecordOf<typeof SpecGroupEnt> {}

/** A line under a heading. */
export const SpecFieldEnt = record('SpecField', {
  specFieldId: STRING,
  name: STRING,
  createdDate: DATE_ISO,
  modifiedDate: DATE_ISO,
  status: STRING,
  specGroupId: STRING,
  createdBy: STRING,
  modifiedBy: STRING,
})
export interface SpecField extends RecordOf<typeof SpecFieldEnt> {}

/** What one vehicle has in a line. Its model, type and variant are texts of their own, no codes. */
export const SpecValueEnt = record('SpecValue', {
  specValueId: STRING,
  model: STRING,
  type: STRING,
  variant: STRING,
  value: STRING,
  unit: STRING,
  createdDate: DATE_ISO,
  modifiedDate: DATE_ISO,
  status: STRING,
  specFieldId: STRING,
  specGroupId: STRING,
  createdBy: STRING,
  modifiedBy: STRING,
})
export interface SpecValue extends RecordOf<typeof SpecValueEnt> {}
