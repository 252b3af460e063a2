namespace Yorunami.Client.Tests;

public sealed class KitTests : WidgetTest
{
}
