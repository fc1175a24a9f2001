namespace Grimhold;

/// <summary>What a pet is worth, and what it gives its hero.</summary>
public sealed class PetValuesUI : Component
{
    /// <summary>The percent from which on a buff stands out.</summary>
    const float Great = 30;

    public StatLableCounterUI blood, damage, power, rate;
    public Label lblBuff;

    public void Show(PetModel pet)
    {
        blood.SetStatData(Math.Floor(pet.GetPetHP()));
        damage.SetStatData(Math.Floor(pet.GetPetDgm()));
        power.SetStatData(pet.GetPetCP());
        rate.SetStatData(pet.GetPetAtk());
        lblBuff.Text = pet.characterModel.skillList.Count == 0 ? "" : string.Concat(
            Buff("pet_buff_damage", pet.GetDamageBuff()), Buff("pet_buff_hp", pet.GetHPBuff()),
            Buff("pet_buff_attack", pet.GetAtkBuff()), Buff("pet_buff_armor", pet.GetArmorBuff())).TrimEnd();
    }

    internal static string Buff(string term, float percent) =>
        percent <= 0 ? ""
            : $"<color={(percent >= Great ? "#9a35c9" : "#2c8a3a")}>+{Texts.Format(term, SkillText.Number(percent))}</color>   ";
}
