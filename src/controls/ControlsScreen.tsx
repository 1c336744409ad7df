import { Suspense, use, useState, useSyncExternalStore } from 'react'
import { QELErrorBoundary } from '../qel/ui/QELErrorBoundary'
import styles from './ControlsScreen.module.css'
import { type Sample, type SampleFile, sampleFiles } from './samples'

/**
 * Every control of the app in its states, each with the code that makes it.
 * The address `controls.html#NAME/STATE` shows one state alone.
 */
export function ControlsScreen() {
  const [name, state] = useAddress().split('/')
  const alone = sampleFiles.find((file) => file.name === name)
  return alone && state ? (
    <main className={styles.alone}>
      <Samples file={alone} state={state} />
    </main>
  ) : (
    <AllControls />
  )
}

function useAddress(): string {
  return useSyncExternalStore(
    (onChange) => {
      window.addEventListener('hashchange', onChange)
      return () => window.removeEventListener('hashchange', onChange)
    },
    () => decodeURIComponent(location.hash.slice(1)),
  )
}

const allFolders = foldersOf(sampleFiles)

function foldersOf(files: readonly SampleFile[]): string[] {
  return [...new Set(files.map(({ folder }) => folder))].sort()
}

function AllControls() {
  const [filter, setFilter] = useState('')
  const shown = sampleFiles.filter(({ folder, name }) =>
    `${folder}/${name}`.toLowerCase().includes(filter.toLowerCase()),
  )
  return (
    <main className={styles.page}>
      <h1 className={styles.title}>Controls</h1>
      <input
        type="search"
        className={styles.filter}
        aria-label="Filter by folder or name"
        placeholder="Filter by folder or name"
        value={filter}
        onChange={(event) => setFilter(event.target.value)}
      />
      <nav className={styles.folders} aria-label="Folders">
        {allFolders.map((folder) => (
          <button key={folder} type="button" onClick={() => setFilter(`${folder}/`)}>
            {folder}
          </button>
        ))}
      </nav>
      {foldersOf(shown).map((folder) => (
        <section key={folder} aria-label={folder}>
          <h2 className={styles.folder}>{folder}</h2>
          {shown
            .filter((file) => file.folder === folder)
            .map((file) => (
              <section key={file.name} aria-label={file.name}>
                <h3 className={styles.name}>{file.name}</h3>
                <Samples file={file} />
              </section>
            ))}
        </section>
      ))}
    </main>
  )
}

/** Each file loads and fails on its own. */
function Samples(props: { file: SampleFile; state?: string }) {
  return (
    <QELErrorBoundary>
      <Suspense fallback={null}>
        <LoadedSamples {...props} />
      </Suspense>
    </QELErrorBoundary>
  )
}

function LoadedSamples({ file, state }: { file: SampleFile; state?: string }) {
  const { samples, fullWidth } = use(file.load())
  const frame = `${styles.frame} ${fullWidth ? '' : styles.inset}`
  if (state) {
    const sample = samples.find((each) => each.state === state)
    return sample ? <Live sample={sample} frame={frame} /> : <p>{`${file.name} has no sample "${state}".`}</p>
  }
  return samples.map((sample) => (
    <article key={sample.state} aria-label={`${file.name}/${sample.state}`}>
      <a className={styles.state} href={`#${file.name}/${sample.state}`}>
        {sample.state}
      </a>
      <Live sample={sample} frame={frame} />
      <details className={styles.source}>
        <summary>Source</summary>
        <pre className={styles.code}>{sample.source}</pre>
      </details>
    </article>
  ))
}

function Live({ sample: { Component }, frame }: { sample: Sample; frame: string }) {
  return (
    <div className={frame} data-sample>
      <QELErrorBoundary>
        <Component />
      </QELErrorBoundary>
    </div>
  )
}
