using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The account that can be taken over with a take-over code and its password.</summary>
public sealed class ChangeMobileVerifyInfo
{
    public string verificationCode { get; private set; } = "";
    public int playerId { get; private set; }
    public string name { get; private set; } = "";
    public int rank { get; private set; }
    public int tutorialStep { get; private set; }

    public void Decode(JsonObject info)
    {
        verificationCode = info.Text("verificationCode");
        playerId = info.Int("playerId");
        name = info.Text("name");
        rank = info.Int("rank");

        // The reply doesn't tell this step. The next login brings the real one.
        tutorialStep = TutorialSteps.Finished;
    }
}
