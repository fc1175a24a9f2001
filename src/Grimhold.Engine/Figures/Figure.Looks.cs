namespace Grimhold.Engine;

public sealed partial class Figure
{
    string look = "", skin = "", weapon = "", held = "", worn = "";
    Rig? rig;
    Skeleton? skeleton;
    PartLook[] looks = []; // by part, in drawing order
    PartLook emptyWeapon;
    int weaponAt = -1;
    readonly Dictionary<string, Sprite> exchanged = [];

    /// <summary>
    /// The name of the picture that the figure is: "characters/pot_brute". Another one exchanges the whole figure; what it does goes
    /// on if the new one can do it, too.
    /// </summary>
    [Names("figure")]
    public string Look
    {
        get => look;
        set
        {
            if (look == value) return;
            look = value;
            exchanged.Clear();
            Renew();
        }
    }

    /// <summary>Takes everything that the figure is made of from its files again.</summary>
    internal void Renew()
    {
        rig = null;
        weaponClips.Clear();
        Dress();
        RefreshTracks();
    }

    /// <summary>The name of the figure's skin. One that the figure lacks shows the usual one.</summary>
    public string Skin
    {
        get => skin;
        set { if (skin == value) return; skin = value; Dress(newSkeleton: false); }
    }

    /// <summary>
    /// The parts that come from other figures, each with all that hangs on it: "head:characters/scarecrow, hat:characters/beadle".
    /// </summary>
    public string Worn
    {
        get => worn;
        set { if (worn == value) return; worn = value; Dress(); }
    }

    /// <summary>The item in the figure's hand: "items/weapon_thorn_bow". Empty: what the figure brings itself.</summary>
    public string Held
    {
        get => held;
        set { if (held == value) return; held = value; Dress(newSkeleton: false); }
    }

    /// <summary>The word for the kind of the figure's weapon ("bow", "wand"): it picks the clips.</summary>
    public string Weapon
    {
        get => weapon;
        set
        {
            if (weapon == value) return;
            weapon = value;
            weaponClips.Clear();
            RefreshTracks();
        }
    }

    public void Hold(string item, string kind)
    {
        Held = item;
        Weapon = kind;
    }

    /// <summary>Puts on a part of another figure, pivot on pivot; if that is none, the figure's own part again.</summary>
    public void Wear(string part, string? from)
    {
        var rest = worn.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Where(w => !w.StartsWith(part + ":"));
        Worn = string.Join(",", from is null ? rest : rest.Append($"{part}:{from}"));
    }

    /// <summary>Shows a picture in the place of a part's own one, its pivot on the part's; none gives the own one back.</summary>
    public void Exchange(string part, Sprite? sprite)
    {
        if (sprite is null) exchanged.Remove(part); else exchanged[part] = sprite;
        Dress(newSkeleton: false);
    }

    internal Rig? Rig => rig ??= look.Length == 0 ? null : Rigs.Find(look);

    internal Skeleton Skeleton => skeleton ??= Rig is { } r ? Rigs.Dressed(r, worn) : Skeleton.None;

    void RefreshTracks()
    {
        tracks[0].Refresh(Find, FirstClip);
        tracks[1].Refresh(Find, null);
    }

    void Dress(bool newSkeleton = true)
    {
        if (newSkeleton) skeleton = null;
        looks = [];
        HasMoved();
    }

    void IUsesSprites.AddSprites(ICollection<Sprite> to)
    {
        if (Rig is null) return;
        if (looks.Length == 0) ChooseLooks();
        foreach (var look in looks)
            if (look.Sprite is { } sprite) to.Add(sprite);
    }

    /// <summary>Chooses a picture for each part. Figures that look alike share the choice.</summary>
    void ChooseLooks()
    {
        var parts = Skeleton.Parts;
        looks = Skeleton.LooksOf(skin);
        weaponAt = -1;
        var item = held.Length > 0 ? held : Rig?.Holds ?? "";
        if (item.Length == 0 && exchanged.Count == 0) return;
        looks = [.. looks];
        for (int i = 0; i < parts.Length; i++)
        {
            if (exchanged.TryGetValue(parts[i].Id, out var sprite)) looks[i] = new(sprite, parts[i].Pivot);
            else if (parts[i].Id == "weapon" && item.Length > 0)
            {
                looks[i] = new(Sprites.Get(item + "/held"), parts[i].Pivot);
                emptyWeapon = new(Sprites.Get(item + "/held_empty"), parts[i].Pivot);
                weaponAt = i;
            }
        }
    }
}
