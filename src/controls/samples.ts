import type { ComponentType } from 'react'
import { signInToSamples } from './signInToSamples'

/** One state of a control. */
export interface Sample {
  readonly state: string
  readonly Component: ComponentType
  readonly source: string
}

/** The samples of one control. They lie beside it, in NAME.samples.tsx. */
export interface SampleFile {
  readonly folder: string
  readonly name: string
  readonly load: () => Promise<Samples>
}

interface Samples {
  readonly samples: readonly Sample[]
  /** Exported as true beside the samples of a control that reaches to the screen's edges. */
  readonly fullWidth: boolean
}

const modules = import.meta.glob<Record<string, unknown>>('../**/*.samples.tsx')
const sources = import.meta.glob<string>('../**/*.samples.tsx', { query: '?raw', import: 'default' })

export const sampleFiles: readonly SampleFile[] = Object.entries(modules).map(([path, load]) => {
  let loaded: Promise<Samples> | undefined
  return {
    folder: path.replace(/^\.\.\/|\/[^/]*$/g, ''),
    name: path.replace(/.*\/|\.samples\.tsx$/g, ''),
    load: () => {
      loaded ??= Promise.all([load(), sources[path]?.() ?? '']).then(readSamples)
      return loaded
    },
  }
})

/**
 * The samples in the order of their file, each with its own lines of it. Those that need the server's data export
 * `withData` as true.
 */
async function readSamples([module, text]: [Record<string, unknown>, string]): Promise<Samples> {
  if (module.withData) await signInToSamples()
  const samples = text.split(/\n\n(?=\S)/).flatMap((source) => {
    const state = /^export (?:function|const) ([A-Z]\w*)/m.exec(source)?.[1]
    return state ? [{ state, source: source.trim(), Component: module[state] as ComponentType }] : []
  })
  return { samples, fullWidth: module.fullWidth === true }
}
