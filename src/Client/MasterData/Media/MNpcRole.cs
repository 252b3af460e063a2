namespace Yorunami.Client;

/// <summary>A character's profile in the story log.</summary>
public sealed class MNpcRole : DataBase
{
    private const int ProfileColumns = 11;

    public string en_name { get; private set; } = "";
    public string seiyuu_name { get; private set; } = "";
    public string image_resource_name { get; private set; } = "";
    public string sound_resource_name { get; private set; } = "";

    /// <summary>The chapter in which the player meets the character; none below 1.</summary>
    public int chapterId { get; private set; }

    /// <summary>The quest of that chapter.</summary>
    public int index { get; private set; }

    public bool isHard { get; private set; }

    /// <summary>A chapter whose first opening also unlocks the character; none below 1.</summary>
    public int prologue_chapter_id { get; private set; }

    /// <summary>What the character is, in a few words.</summary>
    public string title { get; private set; } = "";

    /// <summary>The sprite before the name.</summary>
    public string mark { get; private set; } = "";

    /// <summary>Where the character first speaks: chapter 0 is outside the chapters, quest 0 a chapter's opening.</summary>
    public int metChapterId { get; private set; }

    public int metQuestIndex { get; private set; }
    public string metTitle { get; private set; } = "";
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
        if (row.ColumnCount > ProfileColumns) DecodeIntroduction(row);
    }

    private void DecodeIntroduction(TableReader row)
    {
        (title, mark) = (row[11], row[12]);
        (metChapterId, metQuestIndex, metTitle, metPlace) = (row.OptionalInt(13), row.OptionalInt(14), row[15], row[16]);
    }
}
