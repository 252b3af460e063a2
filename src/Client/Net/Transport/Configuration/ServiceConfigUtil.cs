namespace Yorunami.Client;

/// <summary>
/// The server addresses and other settings of the selected environment. They come from the service configuration that the program
/// has given to the host, or else from the built-in one.
/// </summary>
public static class ServiceConfigUtil
{
    /// <summary>The preference with the number of the environment that the next start selects.</summary>
    internal const string EnvironmentPreference = "Environment";

    public static DevEnvironment env => Selected.Environment;

    public static CommonSettings Common => Selected.Configuration.Common;

    public static Switches Switches => Selected.Configuration.Switches;

    public static ServiceAddresses Addresses => Selected.FindAddresses();

    /// <summary>The address of the main server. <see cref="GetServiceIp"/> changes it to the one that the server tells.</summary>
    public static ServiceItem mainServiceItem => Addresses.Main;

    /// <summary>The HTTP headers with which the game logs in to the server's web site.</summary>
    public static IReadOnlyDictionary<string, string> headersBaisc => Selected.Headers;

    public static string maintainUrl => Addresses.MaintainUrl;

    public static string debugerUserUrl => Addresses.DebugUserUrl;

    /// <summary>
    /// The beginning of the addresses for downloads, if the maintenance document names one. Otherwise this is empty, and the
    /// addresses begin as the configuration says.
    /// </summary>
    public static string CDNResourcesUrlHead { get => Selected.CdnHead; set => Selected.CdnHead = value; }

    public static string ResourcesUrlHead =>
        string.IsNullOrEmpty(CDNResourcesUrlHead) ? ResourcesConfigUriHead : CDNResourcesUrlHead + ResourcePaths.ServerFolder;

    /// <summary>
    /// The address of the folder for downloads as the configuration has it, even if the maintenance document names another one.
    /// </summary>
    public static string ResourcesConfigUriHead => Addresses.ResourcesUrlHead + ResourcePaths.ServerFolder;

    private static Selection Selected => Host.Service<Selection>();

    /// <summary>Selects the environment in which new versions of the program are checked before their release.</summary>
    public static void SetEnvAppCheck() => Selected.Select(DevEnvironment.APPCheck);

    /// <summary>
    /// Returns to the environment that is chosen in the preferences, and to its configured addresses. A restart has to do this,
    /// because the start-up may have selected another environment with <see cref="SetEnvAppCheck"/>. In another environment, the
    /// game wouldn't find the file with the player's account, which is named after the environment.
    /// </summary>
    public static void Reset() => Selected.SelectPreferred();

    /// <summary>The full address of a link, which may be relative to the environment's web pages.</summary>
    public static string PageUrl(string link) =>
        Uri.TryCreate(new Uri(Addresses.WebViewUrl), link, out var url) ? url.AbsoluteUri : link;

    private sealed class Selection : HostService
    {
        private ServiceConfiguration? selectedFrom;
        private ServiceAddresses? addresses;

        public Selection()
        {
            Headers = new() { ["Authorization"] = Configuration.Common.BasicAuthorization() };
            SelectPreferred();
        }

        public ServiceConfiguration Configuration => Host.Provided<ServiceConfiguration>() ?? ServiceConfiguration.BuiltIn;

        public Dictionary<string, string> Headers { get; }
        public DevEnvironment Environment { get; private set; }

        public string CdnHead { get; set; } = "";

        public ServiceAddresses FindAddresses()
        {
            // The program gives the host another configuration when the player's own server has had to move to other ports.
            var isOutdated = !ReferenceEquals(selectedFrom, Configuration);
            if (isOutdated) Select(Environment);
            return addresses!;
        }

        public void SelectPreferred()
        {
            var preferred = (DevEnvironment)Preferences.GetInt(EnvironmentPreference, (int)DevEnvironment.Pro);
            Select(Enum.IsDefined(preferred) ? preferred : DevEnvironment.Pro);
            CdnHead = "";
        }

        public void Select(DevEnvironment environment)
        {
            selectedFrom = Configuration;
            var configured = selectedFrom.AddressesOf(environment.ToString());
            Environment = environment;

            // A copy, since GetServiceIp changes the address of the main server.
            addresses = configured with { Main = configured.Main with { } };
            var isChinese = environment
                is DevEnvironment.Dev_CH or DevEnvironment.Dev_CH_CST or DevEnvironment.Stgch or DevEnvironment.Proch;
            DateTimeExtension.SetTimeZone(isChinese ? DateTimeExtension.ChineseTimeZone : DateTimeExtension.JapaneseTimeZone);
        }
    }
}
