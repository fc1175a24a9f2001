namespace Grimhold;

/// <summary>The cell of a place in the squad.</summary>
public sealed class HeroSquadUI : Component
{
    [Names("feature")] public string feature = "";

    public HeroOutGameUI heroObj;
    public ItemStarUI _itemStarUI;
    public Node removeObj, lockObj, emptyObj;
    public Label lblCondition;

    FeatureLockData.Lock Condition => FeatureLockData.Of(feature);

    /// <summary>Tells whether a hero stands in the place.</summary>
    public bool isSelect { get; private set; }

    /// <summary>Tells whether the place is still shut. Whoever stands there already may stay.</summary>
    public bool IsLock => !isSelect && Condition.IsLocked;

    public void SetHeroData(CharacterModel? hero)
    {
        isSelect = hero is not null;
        heroObj.Node.IsOn = isSelect;
        removeObj.IsOn = false;
        lockObj.IsOn = IsLock;
        emptyObj.IsOn = !isSelect && !IsLock;
        _itemStarUI.SetStar(hero?.evolutionLevel ?? 0);
        if (hero is not null) heroObj.setHeroData(hero);
        if (IsLock) lblCondition.Text = Condition.ShortCondition;
    }

    /// <summary>Shows or hides the sign that a press takes the hero away.</summary>
    public void SetEdit(bool edit) => removeObj.IsOn = edit && isSelect;

    public void ShowAlertLock() => Main.ShowAlert("", Condition.Condition);
}
