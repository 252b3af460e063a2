namespace Yorunami.Client;

/// <summary>"BGText": while the narrator speaks, everybody is grey.</summary>
public sealed class AdvExtraCommandText(StringGrid.Row row) : TextCommand(row)
{
    public override void Execute(NovelPlayer player) => player.stage.characters.ChangeAllColor();
}
