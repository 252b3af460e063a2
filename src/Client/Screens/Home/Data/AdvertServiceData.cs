using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A banner of the home screen.</summary>
public sealed class AdvertServiceData
{
    public int id { get; set; }
    public string name { get; set; } = "";
    public string description { get; set; } = "";
    public string imageResourceName { get; set; } = "";
    public int orderNo { get; set; }

    // In milliseconds of the server's clock.
    public long startTime { get; set; }
    public long endTime { get; set; }

    public AdvertType pageJumpType { get; set; }

    /// <summary>The place to which a tap leads, in more detail: the number of a tab, or the address of a page.</summary>
    public string additionalResources { get; set; } = "";

    public int isEffective { get; set; }
    public int isDisplayPopup { get; set; }

    /// <summary>The number of the platform on which the banner is shown, or 0 for every platform.</summary>
    public int platform { get; set; }

    public void ReadData(JsonObject data)
    {
        id = data.Int("id", 0);
        orderNo = data.Int("orderNo", 0);
        isEffective = data.Int("isEffective", 0);
        isDisplayPopup = data.Int("isDisplayPopup", 0);
        platform = data.Int("platform", 0);
        name = data.Text("name", "");
        description = data.Text("description", "");
        imageResourceName = data.Text("imageResourceName", "");
        additionalResources = data.Text("additionalResources", "");
        startTime = data.Long("startTime", 0);
        endTime = data.Long("endTime", 0);
        pageJumpType = (AdvertType)data.Int("pageJumpType", 0);
    }
}
