import {
  BOOLEAN,
  DOUBLE,
  LIST_STRING,
  MAP_OF,
  MAP_OF_TEXT,
  OBJECT,
  type RecordOf,
  record,
  STRING,
} from '../core/QELEnt'

// The records of the theme file. Colours are CSS colour texts, under names of the file author's choice.

export const QELTextStyleEnt = record('QELTextStyle', {
  color: STRING,
  size: DOUBLE,
  font: STRING,
  bold: BOOLEAN,
  underline: BOOLEAN,
  italic: BOOLEAN,
})
export interface QELTextStyle extends RecordOf<typeof QELTextStyleEnt> {}

const TEXT_STYLES = MAP_OF(QELTextStyleEnt)

export const QELTextThemeEnt = record('QELTextTheme', {
  fontFamily: STRING,
  header1: TEXT_STYLES,
  header2: TEXT_STYLES,
  header3: TEXT_STYLES,
  header4: TEXT_STYLES,
  header5: TEXT_STYLES,
  header6: TEXT_STYLES,
  subtitle1: TEXT_STYLES,
  subtitle2: TEXT_STYLES,
  subtitle3: TEXT_STYLES,
  body1: TEXT_STYLES,
  body2: TEXT_STYLES,
  body3: TEXT_STYLES,
  button1: TEXT_STYLES,
  button2: TEXT_STYLES,
  button3: TEXT_STYLES,
  caption1: TEXT_STYLES,
  caption2: TEXT_STYLES,
  caption3: TEXT_STYLES,
  overline1: TEXT_STYLES,
  overline2: TEXT_STYLES,
  overline3: TEXT_STYLES,
})
export interface QELTextTheme extends RecordOf<typeof QELTextThemeEnt> {}

export const QELColorGradientEnt = record('QELColorGradient', {
  colors: LIST_STRING,
  orientation: STRING,
})
export interface QELColorGradient extends RecordOf<typeof QELColorGradientEnt> {}

/** One side of the theme, light or dark. */
export const QELColorThemeEnt = record('QELColorTheme', {
  toolbar: MAP_OF_TEXT,
  toolbarShadow: MAP_OF_TEXT,
  statusBar: MAP_OF_TEXT,
  background: MAP_OF_TEXT,
  primary: MAP_OF_TEXT,
  primaryVariant: MAP_OF_TEXT,
  secondary: MAP_OF_TEXT,
  secondaryVariant: MAP_OF_TEXT,
  card: MAP_OF_TEXT,
  cardShadow: MAP_OF_TEXT,
  error: MAP_OF_TEXT,
  button: MAP_OF_TEXT,
  buttonDisabled: MAP_OF_TEXT,
  buttonShadow: MAP_OF_TEXT,
  icon: MAP_OF_TEXT,
  iconHighlight: MAP_OF_TEXT,
  line: MAP_OF_TEXT,
  onBackground: MAP_OF_TEXT,
  onPrimary: MAP_OF_TEXT,
  onSecondary: MAP_OF_TEXT,
  onError: MAP_OF_TEXT,
  onCard: MAP_OF_TEXT,
  gradient: MAP_OF(QELColorGradientEnt),
  textTheme: OBJECT(QELTextThemeEnt),
  isDark: BOOLEAN,
})
export interface QELColorTheme extends RecordOf<typeof QELColorThemeEnt> {}

export const QELThemeConfigEnt = record('QELThemeConfig', {
  /** Colours that both sides share. */
  colorCodes: MAP_OF_TEXT,
  lightTheme: OBJECT(QELColorThemeEnt),
  darkTheme: OBJECT(QELColorThemeEnt),
  startWithDark: BOOLEAN,
})
export interface QELThemeConfig extends RecordOf<typeof QELThemeConfigEnt> {}
