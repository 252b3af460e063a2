namespace Yorunami.Client;

/// <summary>A <see cref="UIEffect"/> that does nothing, for a text that shall have none.</summary>
[Unused("No text is without an effect on purpose")]
public class TextScrollShowEff : UIEffect
{
    public Text? target;
}
