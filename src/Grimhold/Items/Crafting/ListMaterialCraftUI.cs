namespace Grimhold;

/// <summary>The recipe and its ingredients in the sockets of the ring.</summary>
public sealed class ListMaterialCraftUI : Component
{
    const int Sockets = 6;

    public Node posBottom, posUp, posUpLeft, posUpRight, posBottomLeft, posBottomRight, posCenter;
    /// <summary>The place for the recipe when the ingredients need its socket.</summary>
    public Node posAside;
    public List<MaterialRecipeItemUI> materials;
    public MaterialRecipeItemUI recipeUI;

    Node[] SocketsFor(int ingredients) => ingredients switch
    {
        3 => [posBottomLeft, posBottomRight, posUp],
        5 => [posBottomLeft, posBottomRight, posUpLeft, posUpRight, posBottom],
        _ => [posBottomLeft, posBottomRight, posUpLeft, posUpRight, posUp, posBottom]
    };

    /// <summary>Shows the ingredients of a recipe. Without one all sockets stand empty.</summary>
    public void SetRecipeData(CraftModel? recipe)
    {
        var ingredients = recipe?.listCraftItems ?? [];
        var used = SocketsFor(ingredients.Count)[..ingredients.Count];
        foreach (var socket in SocketsFor(Sockets)) socket.IsOn = recipe is null || socket == posBottom || used.Contains(socket);
        for (int i = 0; i < materials.Count; i++)
        {
            if (i < used.Length) materials[i].SetMaterialData(ingredients[i]);
            Put(materials[i], used.ElementAtOrDefault(i));
        }
        if (recipe is not null) recipeUI.SetRecipeData(recipe);
        var free = used.Contains(posBottom) ? posAside : posBottom;
        Put(recipeUI, recipe is null ? null : free);
    }

    static void Put(MaterialRecipeItemUI slot, Node? socket)
    {
        slot.Node.StopTweens();
        slot.Node.IsOn = socket is not null;
        if (socket is null) return;
        (slot.Node.Position, slot.Node.Scale) = (socket.Position, Vector2.One);
        slot.ShowNameBeside(socket.X);
    }

    /// <summary>Lets the ingredients fly to the anvil, where they are gone.</summary>
    public void CraftItem(float seconds)
    {
        foreach (var slot in materials.Append(recipeUI))
        {
            if (!slot.Node.IsOn) continue;
            slot.lblName.Node.IsOn = false;
            slot.Node.ScaleTo(0.4f, seconds).Ease(Ease.InCubic);
            slot.Node.MoveTo(posCenter.Position, seconds).Ease(Ease.InCubic).Then(() => slot.Node.IsOn = false);
        }
    }
}
