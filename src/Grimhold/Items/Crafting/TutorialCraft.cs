namespace Grimhold;

/// <summary>The lesson on the forge: who first comes there finds a recipe, with all that it takes, and makes it.</summary>
public sealed class TutorialCraft : Lesson
{
    const int FirstRecipe = 10;
    static readonly Stored<bool> isGiven = Stored.Switch("craft.firstRecipe");

    static CraftModel Recipe => CraftManager.GetInstance().GetCraftModelByID(FirstRecipe)!;
    static DetailCraftUI? Forge => Seen<DetailCraftUI>();

    sealed class Due() : DueLesson("TutorialCraft")
    {
        public override bool IsOfScreen => true;

        public override bool IsDue => Forge is { show.IsPlaying: false } && !IsLearnt && Wallet.CanPay(Crafting.PriceOf(Recipe));

        /// <summary>Gives the player what he needs for the lesson: only what he lacks, and only once.</summary>
        public override void Prepare()
        {
            if (isGiven.Value) return;
            isGiven.Value = true;
            if (Recipe.numbCraft < 1)
                GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.Recipe, FirstRecipe, 1), CurrencySource.Other);
            Crafting.GiveMissing(Recipe);
        }
    }

    protected override Tip? Next()
    {
        if (Forge is not { } forge) return PutOff();
        if (forge.show.IsPlaying || Recipe.numbCraft < 1) return null;
        return Press("tutorial_16",
            forge.curRecipe == Recipe ? forge.btnCraft.Node
                : Scene.All<ItemRecipeUI>().FirstOrDefault(cell => cell.curRecipe == Recipe)?.Node);
    }
}
