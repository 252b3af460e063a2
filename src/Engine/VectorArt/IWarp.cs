namespace Yorunami.Engine;

/// <summary>Moves the points of a picture. Implemented by structs, so that bending a mesh allocates nothing.</summary>
internal interface IWarp
{
    Vector2 Move(Vector2 point);
}
