using System.Security.Cryptography;
using System.Text;
using Engine.Scene;

/// <summary>The cipher of the saves.</summary>
public static class StringHelper
{
    public static string Encrypt(string toEncrypt)
    {
        using var aes = Cipher();
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(toEncrypt), PaddingMode.PKCS7));
    }

    /// <summary>Fails when the text is damaged or was written under another key.</summary>
    public static string Decrypt(string toDecrypt)
    {
        using var aes = Cipher();
        return Encoding.UTF8.GetString(aes.DecryptEcb(Convert.FromBase64String(toDecrypt), PaddingMode.PKCS7));
    }

    static Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = World.Current.Get<SaveKey>().Bytes;
        return aes;
    }
}
