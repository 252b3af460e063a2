using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A total for the red and one for the white camp. For the present week, these are their members.</summary>
public class SysRedwhiteData
{
    public int red { get; set; }
    public int white { get; set; }

    public virtual void ReadData(JsonObject data)
    {
        red = data.IntOrKept("red", red);
        white = data.IntOrKept("white", white);
    }
}
