/*
 * Finds picture names, sound cues and clips in the client's code and the sound table by regular
 * expression, and reports each one that cannot be loaded or looked up. A name put together at run
 * time does not match the patterns.
 */
namespace Yorunami.Content.Tests;

/// <summary>The pictures and sounds that the code names are there.</summary>
public sealed class NameLint : ContentLint
{
    private const string SoundTable = "Tables/InitLoad/sound.csv";

    [Fact]
    public void EveryPictureExists()
    {
        // The two arguments are joined to one path: "shop", "icon" becomes Game/shop/icon.
        var byAtlas = InCode(@"ResetSprite\((""[\w/]+"", ""[^""]+"")[,)]")
            .Select(call => (Value: "Game/" + call.Value.Replace("\", \"", "/").Trim('"'), call.Place));
        Report(
            from picture in InCode(@"(?:<Sprite>|LoadSprite)\(""([^""]+)""\)").Concat(byAtlas)
            where Resources.Find<Sprite>(picture.Value) == null
            select $"{picture.Place}: there is no picture {picture.Value}");
    }

    [Fact]
    public void EveryCueHasARow()
    {
        // The table must be read before the query below, which looks each cue up in SoundList.
        SoundDto.GetInstance().Init(Content.ReadText(SoundTable));
        Report(
            from cue in InCode(@"(?:CreateSound|Sound\.Play)\(""([^""]+)""[,)]").Concat(ConstantsInUse(typeof(SoundUtilName)))
            where !SoundDto.GetInstance().SoundList!.ContainsKey(cue.Value)
            select $"{cue.Place}: the sound table has no cue '{cue.Value}'");
    }

    /// <summary>
    /// The clip is the third column. A row whose first column holds anything but digits, such as a
    /// heading, is skipped. An empty clip is reported like a missing one.
    /// </summary>
    [Fact]
    public void EveryClipOfTheSoundTableExists() => Report(
        from clip in Matches([SoundTable], @"^\d*,[^,]*,([^,]+),")
        where Resources.Find<AudioClip>("Sound/" + clip.Value) is not { Length: > 0 }
        select $"{clip.Place}: there is no clip {clip.Value}");
}
