namespace Yorunami.Client;

/// <summary>The scene command "BGText", which shows a text of the narrator. All characters turn grey meanwhile.</summary>
public sealed class AdvExtraCommandText(StringGrid.Row row) : TextCommand(row)
{
    // The base class shows the text itself, after this.
    public override void Execute(NovelPlayer player) => player.stage.characters.ChangeAllColor();
}
