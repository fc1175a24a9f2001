namespace Grimhold;

/// <summary>A line about something that makes a hero stronger by itself: a passive, or a research perk.</summary>
public sealed class HeroPassiveUI : Component
{
    public Image imgPassive;
    public Label lblPassiveDes;
    /// <summary>What is laid over a passive that the present weapon doesn't suit.</summary>
    public Node? disablePassive;

    public void SetPassiveData(CharacterPassive passive, ItemModel? weapon)
    {
        var effect = passive.AdditionEffect;
        Node.IsOn = effect.Type != AdditionAttackEffect.None;
        if (!Node.IsOn) return;
        imgPassive.Sprite = GameAssetDataManager.instance.iconHeroPassiveAssetData.GetSprite($"{effect.Type}");
        lblPassiveDes.Text = Texts.Format(effect.GetPassiveLangKey(), SkillText.Number(effect.AValue1));
        disablePassive.OrNull()?.IsOn = weapon is not null && !effect.Raises(weapon.weaponType);
    }

    /// <summary>Shows a perk. Without one the line is hidden.</summary>
    public void SetResearchSkill(ReSearchSkillModel? perk)
    {
        Node.IsOn = perk is not null;
        disablePassive.OrNull()?.IsOn = false;
        if (perk is null) return;
        imgPassive.Sprite = perk.sprItem;
        lblPassiveDes.Text = $"{Texts.Get(perk.description)} {SkillText.Number(perk.Value)}%";
    }
}
