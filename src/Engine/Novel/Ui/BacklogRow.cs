namespace Yorunami.Engine;

/// <summary>A row of the backlog, the list of what has been read in a scene.</summary>
public sealed class BacklogRow : Component
{
    [Wired] public Image icon = null!;
    [Wired] public Text speakerName = null!;
    [Wired] public Text words = null!;
    [Wired] public Button voiceBtn = null!;
    [Wired] public VoiceWave wave = null!;

    internal void Show(IBacklogPage page, NovelLibrary library)
    {
        var picture = library.Character(page.GetCharacerLabel(0)).Icon;
        icon.Sprite = picture == "" ? null : Resources.Find<Sprite>(picture);
        icon.Owner.SetActive(icon.Sprite != null);
        speakerName.Value = page.MainCharacterNameText;
        words.Value = SoundTag.Strip(page.MakeLogText()).TrimEnd('\n');

        // Without a name, the words begin at the top of the row, with the same margin as at its foot.
        if (speakerName.Value == "")
            words.Transform.OffsetMax = words.Transform.OffsetMax with { Y = -words.Transform.OffsetMin.Y };
        Transform.Height += Math.Max(0, words.PreferredHeight - words.Transform.Height);
        voiceBtn.Owner.SetActive(page.FindFisttVoiceFileIndex() >= 0);
    }
}
