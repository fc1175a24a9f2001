/*
 * Draws one pet's page and turns its buttons into calls on PetCare and the fusion popup.
 * SetPetDetail stores the pet in curPetModel, on which the actions then work; without one they do
 * nothing. ownerHero is read but not set here, so it must be in place before SetPetDetail decides
 * between the equip buttons.
 */
namespace Grimhold;

/// <summary>The page of one pet: what it is worth, its next level, and whether it goes with the hero for whom it was opened.</summary>
public sealed class PetDetailUI : Component
{
    /// <summary>The page itself, and what stands in its place without a pet.</summary>
    public Node pet, emtyObj;

    public PetFigureUI figure;
    public PetValuesUI values;
    public ResearchLineUI research;
    public HeroRankUI rank;
    public ItemStarUI itemStarUI;
    public Label lblName, lblLevel, lblDes, lblOwner;
    public Image imgOwner;
    public PriceUI btnUpgrade, btnVip;
    public Node levelUp, btnMaxUpgrade, btnEquip, btnUnEquip, upgradeParticle;
    public Button btnFusion;

    [NotCopied] public PetModel? curPetModel;
    [NotCopied] public CharacterModel? ownerHero;

    public void SetPetDetail(PetModel? shown)
    {
        curPetModel = shown;
        pet.IsOn = shown is not null;
        emtyObj.IsOn = shown is null;
        figure.Show(shown);
        // Without a pet the method ends here: the page is hidden, and its labels keep their old
        // text.
        if (shown is not { characterModel: var character, petDBModel: var row }) return;
        lblLevel.Text = Texts.Format("lv_dot", row.level);
        lblName.Term = character.name;
        lblDes.Term = character.description;
        rank.Show(character);
        itemStarUI.SetStar(row.evolutionLevel);
        values.Show(shown);
        research.Show();

        bool isTop = PetCare.IsTop(shown);
        (levelUp.IsOn, btnMaxUpgrade.IsOn) = (!isTop, isTop);
        btnUpgrade.Show(PetCare.GemsOf(shown));
        btnVip.Show(PetCare.VipToken);
        btnFusion.IsInteractable = !PetFusion.IsComplete(shown);

        var owner = Profile.GetMainHeroWithId(row.heroOwnerID);
        imgOwner.Sprite = GameAssetDataManager.instance.heroSkillIConData.GetHeroIconSprite(row.heroOwnerID);
        lblOwner.Text = owner is null ? "" : Texts.Format("pet_of", Texts.Get(owner.name));
        imgOwner.Node.IsOn = owner is not null;
        // Without ownerHero neither button shows. Otherwise just one does: a pet that goes with
        // another hero or with nobody can be equipped, the hero's own can be taken off.
        btnEquip.IsOn = ownerHero is not null && owner != ownerHero;
        btnUnEquip.IsOn = ownerHero is not null && owner == ownerHero;
    }

    public void UpgradeHero() => Raise(PetCare.TryRaise);
    public void UpgradeByVipToken() => Raise(PetCare.TryRaiseByVipToken);

    void Raise(Func<PetModel, bool> level)
    {
        // The delegate both pays and raises. It returns false at the top level or when payment
        // fails, so sound and particles follow only a level gained.
        if (curPetModel is null || !level(curPetModel)) return;
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        upgradeParticle.IsOn = true;
    }

    public void EquipAction()
    {
        if (curPetModel is null || ownerHero is null) return;
        // This can be a swap: if hero 1 has pet A and hero 2 has pet B, giving A to hero 2 hands B
        // to hero 1.
        PetCare.Give(curPetModel, ownerHero);
        SoundManager.GetInstance().PlaySound(SoundManager.Equip_sfx, 1);
    }

    public void UnEquipAction()
    {
        if (curPetModel is not null) PetCare.TakeOff(curPetModel);
    }

    public void FusionAction()
    {
        if (curPetModel is not null) GamePopupController.instance?.ShowPopupPetFusion(curPetModel);
    }
}
