namespace Grimhold;

/// <summary>A place of the squad.</summary>
public sealed class HeroSquadUI : Component
{
    [Names("feature")] public string feature = "";

    public HeroOutGameUI heroObj;
    public ItemStarUI _itemStarUI;
    public Node removeObj, lockObj, emptyObj;
    public Label lblCondition;

    FeatureLockData.Lock Condition => FeatureLockData.Of(feature);

    /// <summary>A hero stands here.</summary>
    public bool isSelect { get; private set; }

    /// <summary>Whoever stands here already may stay.</summary>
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

    /// <summary>Shows that a press takes the hero away.</summary>
    public void SetEdit(bool edit) => removeObj.IsOn = edit && isSelect;

    public void ShowAlertLock() => Main.ShowAlert("", Condition.Condition);
}
