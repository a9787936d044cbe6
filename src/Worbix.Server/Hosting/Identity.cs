using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Worbix.Server.Hosting;

/// <summary>The server's key, by which games recognise it at any address. The key is made when it is first needed, and never leaves the server.</summary>
internal sealed class Identity(Database database) : IDisposable
{
    /// <summary>In this mode, an exception isn't kept: if the disk is full, the next request tries again.</summary>
    private readonly Lazy<ECDsa> _key = new(() => database.Transaction(() => ReadKey(database)), LazyThreadSafetyMode.PublicationOnly);

    private readonly Lock _creation = new();
    private SslStreamCertificateContext? _certificate;

    public ECDsa Key => _key.Value;

    /// <summary>The text that stands for the key in links.</summary>
    public string Text => Welcome.GetIdentity(Key.ExportSubjectPublicKeyInfo());

    /// <summary>The certificate for TLS. Games only compare its key, so it never ends.</summary>
    public SslStreamCertificateContext Certificate
    {
        get
        {
            lock (_creation)
            {
                return _certificate ??= CreateCertificate();
            }
        }
    }

    public void Dispose() => _certificate?.TargetCertificate.Dispose();

    private SslStreamCertificateContext CreateCertificate()
    {
        var certificate = new CertificateRequest("CN=Worbix", Key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, new DateTimeOffset(9999, 12, 31, 23, 59, 59, TimeSpan.Zero));
        // Windows can't use a key for TLS that is only in memory. Loading the certificate stores the key until the certificate is disposed of.
        var usable = OperatingSystem.IsWindows() ? X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pkcs12), null) : certificate;
        // Nobody else has signed the certificate. Without "offline", Windows would first look for a signer on the internet, which can take seconds.
        return SslStreamCertificateContext.Create(usable, null, offline: true);
    }

    private static ECDsa ReadKey(Database database)
    {
        var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        database.Execute($"INSERT OR IGNORE INTO identity (id, key) VALUES (1, {Convert.ToBase64String(key.ExportPkcs8PrivateKey())})");
        key.ImportPkcs8PrivateKey(Convert.FromBase64String(database.First<string>($"SELECT key FROM identity")!), out _);
        return key;
    }
}
