using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// How many members the red and the white camp have. In the result of a finished week, it is how many points they have won.
/// </summary>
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
