namespace Yorunami.Client;

/// <summary>A character's profile in the story log.</summary>
public sealed class MNpcRole : DataBase
{
    private const int ColumnsWithoutIntroduction = 11;

    public string en_name { get; private set; } = "";
    public string seiyuu_name { get; private set; } = "";
    public string image_resource_name { get; private set; } = "";
    public string sound_resource_name { get; private set; } = "";

    /// <summary>The chapter of the quest that unlocks the profile. If the number is below 1, no quest does.</summary>
    [AttName("m_chapter_id")] public int chapterId { get; private set; }

    /// <summary>The number of the quest that unlocks the profile, within its chapter.</summary>
    public int index { get; private set; }

    public bool isHard { get; private set; }

    /// <summary>The chapter whose opening scene also unlocks the profile. If the number is below 1, no opening does.</summary>
    public int prologue_chapter_id { get; private set; }

    /// <summary>What the character is, in a few words.</summary>
    public string title { get; private set; } = "";

    /// <summary>The sprite that stands before the character's name.</summary>
    public string mark { get; private set; } = "";

    /// <summary>The chapter in which the character first speaks, or 0 for a scene outside the chapters.</summary>
    public int metChapterId { get; private set; }

    /// <summary>The quest in which the character first speaks, or 0 for the opening of a chapter.</summary>
    public int metQuestIndex { get; private set; }

    /// <summary>The title of the scene in which the character first speaks.</summary>
    public string metTitle { get; private set; } = "";

    /// <summary>The name of the place where the character first speaks. The story log shows a picture of it.</summary>
    public string metPlace { get; private set; } = "";

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        en_name = row[3];
        seiyuu_name = row[4];
        image_resource_name = row[5];
        sound_resource_name = row[6];
        chapterId = row.Int(7);
        index = row.Int(8);
        isHard = row.NumberFlag(9);
        prologue_chapter_id = row.Int(10);

        var hasIntroductions = row.ColumnCount > ColumnsWithoutIntroduction;
        if (hasIntroductions) DecodeIntroduction(row);
    }

    private void DecodeIntroduction(TableReader row)
    {
        title = row[11];
        mark = row[12];
        metChapterId = row.OptionalInt(13);
        metQuestIndex = row.OptionalInt(14);
        metTitle = row[15];
        metPlace = row[16];
    }
}
