namespace Worbix.Client;

/// <summary>Which languages and which groups of texts are exported for translators.</summary>
public sealed class LocalisationExportSettings
{
    public List<string> m_languages { get; init; } = [];

    public List<ExportSetting> m_exportSettings { get; init; } = [];

    public sealed class ExportSetting
    {
        public string m_exportName { get; init; } = "";

        public List<string> m_toExport { get; init; } = [];
    }
}
