import loadingCar from '../../assets/pictures/loadingCar.svg'
import styles from './LoadingSpinnerDialog.module.css'

export function LoadingSpinnerDialog() {
  return (
    <div className={styles.card}>
      <img src={loadingCar} alt="Loading" width={100} height={100} />
    </div>
  )
}
