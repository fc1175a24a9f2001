/*
 * Draws the forge from one chosen recipe, with SetRecipeData as the single place where that choice
 * is stored and shown. A pressed cell gets there through SelectRecipe, and ItemUpgrade.Changed
 * through Reload, which keeps the choice while copies remain. Making and buying are left to
 * Crafting; the show plays only after a craft has succeeded, and gets the reward popup and Reload
 * as callbacks.
 */
namespace Grimhold;

/// <summary>The forge: the chosen recipe round the anvil, and the buttons that make it.</summary>
public sealed class DetailCraftUI : Component
{
    const float WeaponScale = 1.5f;

    public Image imgItem, imgGlow;
    public Label lblName, lblType;
    public Node plate, lblHint;
    /// <summary>The pale pictures of what could lie in the empty sockets.</summary>
    public Node ghosts;
    public ListMaterialCraftUI materialCraftUI;
    public ListItemRecipeUI listRecipe;
    public CraftShow show;
    public Button btnCraft, btnFillMaterial;
    public PriceUI lblPrice, lblNumbFillgems;
    /// <summary>The picture whose shadow lies on the empty anvil.</summary>
    public Sprite defaultSpriteItem;
    public Color shadow;

    [NotCopied] public CraftModel? curRecipe;

    protected override void OnCreated() => Watch(ItemUpgrade.Changed, Reload);

    void Reload()
    {
        // Redrawing would stop the sockets' tweens and put them back, so changes during the show
        // are skipped. A recipe with numbCraft 0 is dropped, which empties the anvil.
        if (!show.IsPlaying) SetRecipeData(curRecipe is { numbCraft: > 0 } ? curRecipe : null);
    }

    public void SelectRecipe(ItemRecipeUI cell)
    {
        SetRecipeData(cell.curRecipe);
        imgItem.Node.Parent!.Get<Animator>()!.Play("LaidOnAnvil");
    }

    public void SetRecipeData(CraftModel? recipe)
    {
        curRecipe = recipe;
        var item = recipe is null ? null : Crafting.ItemOf(recipe);
        materialCraftUI.SetRecipeData(recipe);
        listRecipe.Mark(recipe);
        (imgItem.Sprite, imgItem.Tint) = item is null ? (defaultSpriteItem, shadow) : (item.sprItem, Color.White);
        imgItem.Node.Scale = new(item?.itemType == ItemType.Weapon ? WeaponScale : 1);
        imgGlow.Tint = Rarity.ColourOf(item?.gameItemType ?? GameItemsType.Common);
        plate.IsOn = btnCraft.Node.IsOn = item is not null;
        lblHint.IsOn = ghosts.IsOn = item is null;
        // Worked out before the early return, so that an empty anvil hides the fill button too: no
        // recipe means 0 gems missing.
        var missing = recipe is null ? Price.Gems(0) : Crafting.PriceOfMissing(recipe);
        btnFillMaterial.Node.IsOn = missing.Amount > 0;
        if (item is null) return;
        lblName.Term = item.name;
        // Goes 35% of the way to white: a channel of 0.2 becomes 0.48.
        lblName.Tint = Color.Lerp(imgGlow.Tint, Color.White, 0.35f);
        lblType.Term = $"{item.itemType}";
        lblPrice.Show(Crafting.PriceOf(recipe!));
        lblNumbFillgems.Show(missing);
    }

    public void ShowDetailItem()
    {
        if (curRecipe is not null) DetailGameItemController.Open(Reward.Of(Crafting.ItemOf(curRecipe)));
    }

    public void FillAllMaterial()
    {
        // The recipe is captured here, so the payment fills the one that was priced, even if
        // another is chosen meanwhile.
        if (curRecipe is { } recipe) Main.AskToPay(() => Fill(recipe), Crafting.PriceOfMissing(recipe));
    }

    static void Fill(CraftModel recipe)
    {
        if (Crafting.BuyMissing(recipe)) SoundManager.GetInstance().PlaySound(SoundManager.OpenBox, 1);
    }

    public void CraftItemAction()
    {
        // Craft stands last because it has the effect: without a recipe, or during a show, it
        // isn't reached.
        if (curRecipe is not { } recipe || show.IsPlaying || !Crafting.Craft(recipe)) return;
        show.Play(() => PopupCraftReward.Open(Crafting.ItemOf(recipe)), Reload);
    }
}
