namespace Yorunami.Engine;

/// <summary>Bends a picture by moving its points. Only structs implement it, so that bending makes no garbage.</summary>
internal interface IWarp
{
    Vector2 Move(Vector2 point);
}
