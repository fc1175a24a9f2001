namespace Grimhold;

/// <summary>Counts a hero's shots, and fills itself again a while after the last one.</summary>
public sealed class Magazine
{
    /// <summary>How many shots the magazine holds, 0 without end, and how many of them are gone.</summary>
    public int capBullet, curNumbBullet;
    public float timeReload = 1;

    readonly Component hero;
    readonly Action fill;
    GunReloadControl? bar;

    public Magazine(Component hero)
    {
        this.hero = hero;
        fill = Fill;
    }

    public bool IsEmpty => !Holds(1);
    public bool Holds(int shots) => capBullet <= 0 || curNumbBullet + shots <= capBullet;

    public void FitTo(ItemModel weapon, GunReloadControl? bar)
    {
        capBullet = weapon.numbBullet;
        timeReload = weapon.reloadTime > 0 ? weapon.reloadTime : 1;
        this.bar = bar;
        Fill();
    }

    /// <summary>Takes a shot. True for the one that empties the magazine: that one still flies, and the loading begins.</summary>
    public bool UseShot()
    {
        if (capBullet <= 0) return false;
        curNumbBullet++;
        bar.OrNull()?.UpdateBullet(capBullet - curNumbBullet, capBullet);
        if (curNumbBullet != capBullet) return false;
        bar.OrNull()?.ReloadGunBullet(timeReload);
        hero.CancelCall(fill);
        hero.CallLater(timeReload, fill);
        return true;
    }

    public void Fill()
    {
        curNumbBullet = 0;
        bar.OrNull()?.Node.IsOn = capBullet > 0;
        bar.OrNull()?.UpdateBullet(capBullet, capBullet);
    }

    /// <summary>Puts the weapon away until the magazine is filled again: the hero's hands are busy with something else.</summary>
    public void PutAway()
    {
        hero.CancelCall(fill);
        bar.OrNull()?.Node.IsOn = false;
    }
}
