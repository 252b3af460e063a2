namespace Yorunami.Client;

/// <summary>A place on the world map that can be entered.</summary>
public sealed class MChapter : DataBase
{
    public int chapterIndex { get; private set; }
    public float offsetX { get; private set; }
    public float offsetY { get; private set; }
    public float clickAreaX { get; private set; }
    public float clickAreaY { get; private set; }
    public string imageResourceName { get; private set; } = "";

    /// <summary>
    /// What the place is: 1 for a chapter with its quests, 2 for the entrance of a stage, 3 for that of the arena.
    /// </summary>
    public int type { get; private set; }

    /// <summary>The label of the story scene that plays when the chapter is opened for the first time.</summary>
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
