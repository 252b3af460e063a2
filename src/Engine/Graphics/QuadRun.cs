namespace Yorunami.Engine;

/// <summary>Hands neighbouring quads of one texture to the painter together: one by one, each would look for its batch.</summary>
internal ref struct QuadRun(Painter painter, Span<Vertex> room)
{
    private readonly Span<Vertex> room = room;
    private Texture? texture;
    private int count;

    public void Add(Texture? of, in Vertex first, in Vertex second, in Vertex third, in Vertex fourth)
    {
        if (texture != of || count == room.Length) End();
        texture = of;
        (room[count], room[count + 1], room[count + 2], room[count + 3]) = (first, second, third, fourth);
        count += 4;
    }

    public void End()
    {
        if (count > 0) painter.Quads(texture, room[..count]);
        count = 0;
    }
}
