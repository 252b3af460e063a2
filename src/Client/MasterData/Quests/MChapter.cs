namespace Yorunami.Client;

/// <summary>A point of the world map.</summary>
public sealed class MChapter : DataBase
{
    public int chapterIndex { get; private set; }
    public float offsetX { get; private set; }
    public float offsetY { get; private set; }
    public float clickAreaX { get; private set; }
    public float clickAreaY { get; private set; }
    public string imageResourceName { get; private set; } = "";

    /// <summary>1 a chapter with its quests, 2 a stage entrance, 3 the arena entrance.</summary>
    public int type { get; private set; }

    /// <summary>The story scene played when the chapter is first opened.</summary>
    public string novra { get; private set; } = "";

    public string backgroundImageName { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        chapterIndex = row.Int(1);
        name = row[2];
        description = row[3];
        offsetX = row.Float(4);
        offsetY = row.Float(5);
        clickAreaX = row.Float(6);
        clickAreaY = row.Float(7);
        imageResourceName = row[8];
        type = row.Int(9);
        novra = row[10];
        backgroundImageName = row[11];
        cacheKey = id;
    }
}
