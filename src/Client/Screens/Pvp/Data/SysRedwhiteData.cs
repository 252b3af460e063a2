using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The sizes of the two camps while a red-and-white season runs.</summary>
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
