/*
 * Runs the fusion popup around one PetFusion, which holds the target and the chosen materials.
 * SetPetFusion starts it, SetPetMaterial changes the materials, and Show redraws everything from
 * that state. FusionAction asks for confirmation unless success is certain, then Fuse makes the
 * try and plays its result on the altar. While that plays, isShowing holds back Show, and
 * EndFusion releases it.
 */
namespace Grimhold;

/// <summary>The popup in which a pet stands on the altar. With the first material it is shown as it would become.</summary>
public sealed class PopupPetFusion : Component
{
    const float Unfolds = 0.2f;

    public FusionAltar altar;
    public Image imgRank;
    public PetFigureUI figure;
    public PetValuesUI values;
    public ItemStarUI itemStarUI;
    public HeroRankUI rank;
    public Label lblName, lblProtect, lblHint;
    /// <summary>The first two materials lie in the altar's bowls, the others on the strip before it.</summary>
    public List<PetCellUI> bowls;
    public CellList strip;
    public ChanceUI chance;
    public ListPetUI listMaterials, popupChangePet;
    public Image imgProtect;
    public Button btnFusion;
    public Node btnProtectAds, btnProtectGems;
    public PriceUI lblProtectPrice;

    [NotCopied] public PetFusion? fusion;
    bool isShowing, isChoosing;

    protected override void OnCreated() => Watch(PetManager.GetInstance().Changed, Show);
    protected override void OnDisabled()
    {
        // Without a fusion, Show and Fuse return at once, so late callbacks find nothing to redraw
        // or roll.
        fusion = null;
        isShowing = false;
    }

    public void SetPetFusion(PetModel pet)
    {
        fusion = new(pet);
        // Hides the panel at once, without the folding that ShowPopupChangePet does.
        isChoosing = popupChangePet.Node.IsOn = false;
        altar.Rest();
        figure.Show(pet);
        Show();
    }

    void Show()
    {
        if (isShowing || fusion is not { Target: var target, Materials: var materials } now) return;
        var shown = materials.Count > 0 ? AtNextRank(now) : target;
        lblName.Term = target.characterModel.name;
        imgRank.Sprite = PetCellUI.FrameOf(shown);
        itemStarUI.SetStar(shown.petDBModel.evolutionLevel);
        rank.Show(shown.characterModel);
        values.Show(shown);
        for (int i = 0; i < bowls.Count; i++)
        {
            bowls[i].Node.IsOn = i < materials.Count;
            // Bowls fill in the order of choice. With two bowls and five materials, the last three
            // go to the strip.
            if (i < materials.Count) bowls[i].SetItemData(materials[i]);
        }
        strip.Show(materials.Skip(bowls.Count), (PetCellUI cell, PetModel pet) => cell.SetItemData(pet));
        listMaterials.Show(materials.Contains, except: target);
        lblHint.Term = PetFusion.IsComplete(target) ? "evolution_max" : "pet_fusion_text";
        chance.Show(now.Chance);
        btnFusion.IsInteractable = now.CanTry;
        ShowProtection();
    }

    /// <summary>
    /// Needs at least one material and a target below its top rank, or LevelAtNextRank fails. A
    /// target of level 20 with a material of level 50, where the next rank allows 40, is previewed
    /// at level 40.
    /// </summary>
    static PetModel AtNextRank(PetFusion fusion)
    {
        var preview = new PetModel();
        preview.CopyFromOther(fusion.Target);
        preview.petDBModel.level = fusion.LevelAtNextRank;
        preview.petDBModel.evolutionLevel++;
        return preview;
    }

    public void SetPetMaterial(PetModel pet)
    {
        if (fusion is null) return;
        fusion.Toggle(pet);
        altar.Rest();
        figure.Rest();
        Show();
    }

    // ---------------------------------------------------------------- another target

    public void ShowPopupChangePet()
    {
        var panel = popupChangePet.Node;
        // A second tap may come while the panel still moves, so the running tween ends before a
        // new one starts.
        panel.StopTweens();
        isChoosing = !isChoosing;
        if (isChoosing)
        {
            panel.Scale = new(1, 0);
            panel.IsOn = true;
            popupChangePet.Show(pet => pet == fusion?.Target);
        }
        // The panel stays on until it has folded up. The callback reads isChoosing when the tween
        // ends, not when it starts.
        panel.ScaleTo(new Vector2(1, isChoosing ? 1 : 0), Unfolds).Real().Then(() => panel.IsOn = isChoosing);
    }

    public void SelectNewPet(PetModel pet)
    {
        // Choosing the present target only folds the panel and keeps the materials; another pet
        // starts a new fusion without any.
        if (pet == fusion?.Target) ShowPopupChangePet();
        else if (PetFusion.IsComplete(pet)) Main.ShowAlert("", Texts.Get("evolution_max"));
        else SetPetFusion(pet);
    }

    // ---------------------------------------------------------------- protection

    /// <summary>Friends of the castle see no ads, and pay instead.</summary>
    void ShowProtection()
    {
        bool isOn = PetFusion.IsProtected;
        imgProtect.IsGrey = !isOn;
        lblProtect.Term = isOn ? "pet_protect_on" : "pet_protect_off";
        // Once protection is on, neither button shows. Otherwise VIP level 2 decides: below it the
        // ad is offered, from it on the gems.
        btnProtectAds.IsOn = !isOn && Player.vipLevel < 2;
        btnProtectGems.IsOn = !isOn && Player.vipLevel >= 2;
        lblProtectPrice.Show(PetFusion.ProtectionPrice);
    }

    public void BuyProtectBuyCard()
    {
        if (PetFusion.TryBuyProtection()) ShowProtection();
    }

    public void BuyProtectBuyAds() => MaxMediationHelper.ShowRewaredAd(AdsSource.Pet_Fusion, () =>
    {
        // The flag is stored before the popup is looked at, so the reward doesn't depend on the
        // popup still being there.
        PetFusion.IsProtected = true;
        this.OrNull()?.ShowProtection();
    });

    // ---------------------------------------------------------------- fusing

    public void FusionAction()
    {
        if (fusion is not { CanTry: true, Chance: var percent }) return;
        // Two equals add 50 each and make 100, so no question is asked; one equal and one a rank
        // lower make 75 and need a confirmation.
        if (percent >= 100) Fuse();
        else
        {
            string question = Texts.Format(PetFusion.IsProtected ? "pet_fusion_protected" : "pet_fusion_unprotected",
                ChanceUI.Number(percent));
            Main.ShowPopupConfirm("", question, Texts.Get("fusion"), Fuse);
        }
    }

    void Fuse()
    {
        if (fusion is not { } now) return;
        // Try clears Materials, so their icons must be collected before it.
        var offerings = now.Materials.ConvertAll(PetCellUI.IconOf);
        // The result is already rolled and saved here; the altar only shows it.
        if (now.Try() is not { } isSuccess) return;
        isShowing = true;
        btnFusion.IsInteractable = false;
        strip.Show([], (PetCellUI _, PetModel _) => { });
        altar.Play(PetCellUI.IconOf(now.Target), offerings, () => EndFusion(isSuccess), isSuccess);
    }

    void EndFusion(bool isSuccess)
    {
        // Show returns early while isShowing is set, so this comes first. The hint comes last
        // because Show writes its own text there.
        isShowing = false;
        Show();
        figure.EndFusion(isSuccess);
        lblHint.Term = isSuccess ? "evo_success" : "evo_fail";
    }
}
