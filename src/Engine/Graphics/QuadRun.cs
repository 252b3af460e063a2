namespace Yorunami.Engine;

/// <summary>
/// Collects quads with the same texture, and hands them to the painter together. One by one, the painter would look for the right
/// batch each time.
/// </summary>
internal ref struct QuadRun(Painter painter, Span<Vertex> room)
{
    private readonly Span<Vertex> room = room;
    private Texture? texture;
    private int count;

    public void Add(Texture? of, in Vertex first, in Vertex second, in Vertex third, in Vertex fourth)
    {
        if (texture != of || count == room.Length) End();
        texture = of;
        room[count++] = first;
        room[count++] = second;
        room[count++] = third;
        room[count++] = fourth;
    }

    public void End()
    {
        if (count > 0) painter.Quads(texture, room[..count]);
        count = 0;
    }
}
