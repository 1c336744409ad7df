import twoCars from '../../assets/pictures/twoCars.svg'
import styles from './CompareSheet.module.css'

export function CompareSheetZeroState() {
  return (
    <div className={styles.zero}>
      <img src={twoCars} alt="" width={220} />
      <p>{'To begin comparision, please tap and \nselect the car models for the 2 slots.'}</p>
    </div>
  )
}
