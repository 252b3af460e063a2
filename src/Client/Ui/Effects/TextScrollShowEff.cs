namespace Yorunami.Client;

/// <summary>Stands where a text is to have no effect but a <see cref="UIEffect"/> is asked for.</summary>
[Unused("No text is without an effect on purpose")]
public class TextScrollShowEff : UIEffect
{
    public Text? target;
}
