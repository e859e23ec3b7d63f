@echo off
rem Opens the game on Windows, and builds it first. Takes the same words as ./play.
setlocal
set DOTNET_CLI_TELEMETRY_OPTOUT=1
set DOTNET_NOLOGO=1
set "game=%~dp0src\Desktop"
dotnet --list-sdks 2>nul | findstr /b /c:"10." >nul
if errorlevel 1 (
    echo The .NET 10 SDK is missing. Its page opens now. Install it, then start this again.
    start "" https://dotnet.microsoft.com/download/dotnet/10.0
    pause
    exit /b 1
)
echo Building. The first time takes some minutes.
dotnet publish "%game%" -c Release --disable-build-servers --use-current-runtime --no-self-contained -o "%game%\bin\Play" -v q
if errorlevel 1 (
    pause
    exit /b 1
)
if "%~1"=="" (
    start "" "%game%\bin\Play\Desktop.exe"
) else (
    "%game%\bin\Play\Desktop.exe" %*
)
