namespace Yorunami.Engine;

/// <summary>
/// Collects quads with the same texture, and hands them to the painter together. Otherwise the painter would look for the right
/// batch for every single quad.
/// </summary>
internal ref struct QuadRun(Painter painter, Span<Vertex> room)
{
    private readonly Span<Vertex> room = room;
    private Texture? texture;
    private int count;

    public void Add(Texture? newTexture, in Vertex first, in Vertex second, in Vertex third, in Vertex fourth)
    {
        if (newTexture != texture || count == room.Length) Flush();
        texture = newTexture;
        room[count++] = first;
        room[count++] = second;
        room[count++] = third;
        room[count++] = fourth;
    }

    public void Flush()
    {
        if (count > 0) painter.Quads(texture, room[..count]);
        count = 0;
    }
}
