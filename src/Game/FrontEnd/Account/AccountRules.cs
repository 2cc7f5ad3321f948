using System.Globalization;
using System.Net.Mail;

namespace Orvane.Tessarin;

/// <summary>A registration form, as it was typed. The country is a name of <see cref="CountryInfo"/>, or empty.</summary>
public sealed record RegistrationForm(
    string Email, string Password, string RepeatedPassword, string Year, string Month, string Day, string Country,
    string FirstName = "", string LastName = "", string Address = "", string City = "", string Zipcode = "")
{
    public string Birth => $"{Year}-{Month}-{Day}";

    /// <summary>A record would print its password.</summary>
    public override string ToString() => nameof(RegistrationForm);
}

/// <summary>What is wrong with a form, as the key of a text; none when it may be sent.</summary>
public static class AccountRules
{
    public const string Empty = "TESSARIN_ACCOUNT-ERROR-FIELDS", BadEmail = "TESSARIN_ACCOUNT-ERROR-EMAIL",
        PasswordsDiffer = "TESSARIN_ACCOUNT-ERROR-PASSWORD_MATCH", BadDate = "TESSARIN_ACCOUNT-ERROR-DATE-FORMAT";

    /// <summary>The address and nothing else: no name before it, no blank behind it.</summary>
    public static bool IsValidEmail(string email) => MailAddress.TryCreate(email, out var parsed) && parsed.Address == email;

    public static string? CheckForm(string email, string password) =>
        email == "" || password == "" ? Empty : IsValidEmail(email) ? null : BadEmail;

    public static string? CheckFormRegister(RegistrationForm form)
    {
        string[] required = [form.Email, form.Password, form.RepeatedPassword, form.Year, form.Month, form.Day, form.Country];
        if (required.Contains("")) return Empty;
        if (!IsValidEmail(form.Email)) return BadEmail;
        if (form.Password != form.RepeatedPassword) return PasswordsDiffer;
        return IsDate(Number(form.Year), Number(form.Month), Number(form.Day)) ? null : BadDate;
    }

    static bool IsDate(int year, int month, int day) =>
        year is >= 1 and <= 9999 && month is >= 1 and <= 12 && day >= 1 && day <= DateTime.DaysInMonth(year, month);

    static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
