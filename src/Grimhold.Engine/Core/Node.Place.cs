namespace Grimhold.Engine;

/// <summary>A place apart from any parent: what a node keeps when it is hung elsewhere.</summary>
public readonly record struct Place(Vector2 Position, float Depth, float Rotation, Vector2 Scale);

public sealed partial class Node
{
    Vector2 position, scale = Vector2.One;
    float depth, worldDepth, rotation, tiltY;
    Affine local, world;
    bool localDirty = true, worldDirty = true;

    /// <summary>Where the node stands, relative to its parent; y points up.</summary>
    public Vector2 Position
    {
        get => position;
        set { if (position == value) return; position = value; MarkMoved(); }
    }

    /// <summary>The node's depth relative to its parent. It only orders drawing; smaller is in front.</summary>
    public float Depth
    {
        get => depth;
        set { if (depth == value) return; depth = value; MarkWorldMoved(); }
    }

    public float WorldDepth
    {
        get
        {
            if (worldDirty) FindWorldPlace();
            return worldDepth;
        }
    }

    /// <summary>How far the node is turned, in degrees, counter-clockwise.</summary>
    public float Rotation
    {
        get => rotation;
        set { if (rotation == value) return; rotation = value; MarkMoved(); }
    }

    /// <summary>How far the node is turned about the y axis, in degrees; 180 mirrors the object and its moves in its own frame.</summary>
    public float TiltY
    {
        get => tiltY;
        set { tiltY = value; MarkMoved(); }
    }

    public Vector2 Scale
    {
        get => scale;
        set { if (scale == value) return; scale = value; MarkMoved(); }
    }

    public float X { get => position.X; set => Position = new(value, position.Y); }
    public float Y { get => position.Y; set => Position = new(position.X, value); }

    public Affine LocalMatrix
    {
        get
        {
            if (!localDirty) return local;
            localDirty = false;
            float width = tiltY == 0 ? scale.X : scale.X * Affine.Cos(tiltY);
            return local = Affine.Of(position, rotation, new(width, scale.Y));
        }
    }

    /// <summary>The transformation from this node's own frame to the world.</summary>
    public ref readonly Affine Matrix
    {
        get
        {
            if (worldDirty) FindWorldPlace();
            return ref world;
        }
    }

    void FindWorldPlace()
    {
        worldDirty = false;
        if (parent is null)
        {
            world = LocalMatrix;
            worldDepth = depth;
        }
        else
        {
            world = parent.Matrix * LocalMatrix;
            worldDepth = parent.worldDepth + depth;
        }
    }

    public Vector2 WorldPosition
    {
        get
        {
            if (parent is null) return position;
            if (worldDirty) return parent.Matrix.Apply(position);
            return world.Origin;
        }
        set => Position = parent is null ? value : parent.ToOwn(value);
    }

    public float WorldRotation
    {
        get => parent is null ? rotation : Matrix.Rotation;
        set => Rotation = parent is null ? value : value - parent.Matrix.Rotation;
    }

    /// <summary>Turns the node so that its upper end points into a direction of the world.</summary>
    public void PointAlong(Vector2 direction) => WorldRotation = MathF.Atan2(-direction.X, direction.Y) * (180 / MathF.PI);

    /// <summary>The scale at which the node is drawn, all parents included.</summary>
    public Vector2 WorldScale => parent is null ? scale : parent.WorldScale * scale;

    public Place WorldPlace
    {
        get => new(WorldPosition, WorldDepth, WorldRotation, WorldScale);
        set
        {
            depth = value.Depth - (parent?.WorldDepth ?? 0);
            var above = parent?.WorldScale ?? Vector2.One;
            scale = new(above.X == 0 ? 1 : value.Scale.X / above.X, above.Y == 0 ? 1 : value.Scale.Y / above.Y);
            MarkMoved();
            WorldRotation = value.Rotation;
            WorldPosition = value.Position;
        }
    }

    public Vector2 Up => Vector2.Normalize(Matrix.ApplyDirection(Vector2.UnitY));

    /// <summary>Moves the node along its own axes.</summary>
    public void Translate(Vector2 by) =>
        Position += LocalMatrix.ApplyDirection(by)
            / new Vector2(scale.X == 0 ? 1 : MathF.Abs(scale.X), scale.Y == 0 ? 1 : MathF.Abs(scale.Y));

    public Vector2 ToWorld(Vector2 own) => Matrix.Apply(own);
    public Vector2 ToOwn(Vector2 inWorld) => Matrix.Undo(inWorld);

    internal void MarkMoved()
    {
        localDirty = true;
        MarkWorldMoved();
    }

    void MarkWorldMoved()
    {
        if (worldDirty) return; // then everything below is dirty already
        worldDirty = true;
        if (children != null)
            foreach (var child in children) child.MarkWorldMoved();
    }
}
